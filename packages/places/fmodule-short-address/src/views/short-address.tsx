import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {Msg} from '../messages';
import {makeAddressPressMsg} from '../messages';
import {moduleDefinition} from '../module';
import type {Flags, State} from '../state';
import {isReadyState} from '../state';

type AppearanceProps = {
  readonly testId?: string;
  /** Whether the header behind it is dark. */
  readonly onNewBlackHeader?: boolean;
};

const ShortAddress = ({
  state,
  dispatch,
  testId,
  onNewBlackHeader = false,
}: BoundProps<State, Msg> & AppearanceProps) => {
  const {styles, theme} = useStyles(stylesheet);
  if (!isReadyState(state)) return null;
  const {street, building} = state.data.shortAddress;
  const address = [street, building].filter(Boolean).join(', ');
  if (!address) return null;
  const {text} = theme.colors;
  const color = onNewBlackHeader ? text.onDarkTextPrimary : text.textPrimary;
  return (
    <PressArea
      role="button"
      accessibilityLabel={address}
      drawnHeight={24}
      onPress={() => dispatch(makeAddressPressMsg())}
      style={({pressed}) => [styles.line, pressed && styles.pressed]}
      testID={testId}
    >
      <Typography.BodyMBold numberOfLines={1} style={[styles.address, {color}]}>
        {address}
      </Typography.BodyMBold>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={color} />
    </PressArea>
  );
};

const BoundShortAddress = connect(moduleDefinition, ShortAddress);

type Props = AppearanceProps & {readonly flags?: Flags; readonly instId?: string};

/** The delivery address in a header. Unmounting it doesn't end the given instance. */
export const ShortAddressConnected = ({flags, instId, ...look}: Props) => (
  <BoundShortAddress {...look} flags={flags} instanceID={instId} />
);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  line: {...components.rowAI, gap: paddings.x1, minHeight: 24},
  pressed: {opacity: 0.6},
  address: {flexShrink: 1},
}));
