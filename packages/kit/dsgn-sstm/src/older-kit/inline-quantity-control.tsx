import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {OlderIcon} from '../icons/icon';
import {OlderIconNames} from '../icons/names';
import {t} from '../late-texts';
import {PressArea, type PressAreaProps} from '../pressing/press-area';
import {Colors, ESpacings} from '../tokens/older-kit';

export interface InlinePressableControlProps extends Omit<PressAreaProps, 'style'> {
  isLeft?: boolean;
  isRight?: boolean;
}

/** A control at one end of a row, with its content away from the outer edge. */
export const InlinePressableControl = ({
  isLeft = false,
  isRight = false,
  ...props
}: InlinePressableControlProps) => {
  const {styles} = useStyles(stylesheet, {isLeft, isRight});
  return <PressArea {...props} style={({pressed}) => [styles.control, pressed && styles.pressed]} />;
};

export interface InlineQuantityControlProps {
  /** Determines the icon and the side of the row. */
  buttonType: typeof OlderIconNames.plus | typeof OlderIconNames.minus;
  onPress?: () => void;
  testID?: string;
  size?: number;
}

export const InlineQuantityControl = ({
  buttonType,
  onPress,
  testID,
  size = 18,
}: InlineQuantityControlProps) => {
  const isMinus = buttonType === OlderIconNames.minus;
  return (
    <InlinePressableControl
      {...testProps(testID)}
      isLeft={isMinus}
      isRight={!isMinus}
      aria-label={isMinus ? t('accessibility.removeOne') : t('accessibility.addOne')}
      onPress={() => onPress?.()}
    >
      <OlderIcon name={buttonType} color={Colors.textPrimary} size={size} />
    </InlinePressableControl>
  );
};

const stylesheet = createStyleSheet({
  control: {
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.transparent,
    variants: {
      isLeft: {true: {paddingLeft: ESpacings.s10}},
      isRight: {true: {paddingRight: ESpacings.s10}},
    },
  },
  pressed: {opacity: 0.6},
});
