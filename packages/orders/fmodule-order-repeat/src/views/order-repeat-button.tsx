import {useSpawnWithToRoute} from '@lmco/core-runtime/views';
import type {ButtonDefaultProps} from '@lmco/dsgn-sstm/views';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';
import type {OrderRepeatFlags} from '../ids';
import {msgs} from '../repeat/messages';
import {moduleDefinition} from '../repeat/module';
import type {State} from '../repeat/state';
import {t} from '../texts';

const isLoading = ({type, isOpen}: State): boolean => type === 'LOADING' && !isOpen;

/** For components that render the button themselves. */
export const useOrderRepeat = (flags: OrderRepeatFlags) => {
  const [isRepeating, dispatch] = useSpawnWithToRoute(moduleDefinition, isLoading, flags);
  return {isLoading: isRepeating, repeat: () => dispatch(msgs.clickButton())};
};

type Props = OrderRepeatFlags &
  Pick<ButtonDefaultProps, 'size' | 'buttonStyle' | 'accessibilityLabel' | 'prefixTestID'> & {
    /** The title that the server provides. */
    readonly buttonTitle?: string | undefined;
    readonly onPress?: () => void;
  };

/**
 * Opens the products of a shipment, to order them again. The shipment can't change while the button is
 * mounted, so give it a `key`.
 */
export const OrderRepeatButton = ({
  shipmentForRepeat,
  analyticsSource,
  buttonTitle = t('repeat'),
  size = 'l',
  buttonStyle = 'secondary',
  onPress,
  ...button
}: Props) => {
  const {isLoading: isRepeating, repeat} = useOrderRepeat({shipmentForRepeat, analyticsSource});
  return (
    <ButtonDefault
      {...button}
      size={size}
      buttonStyle={buttonStyle}
      title={buttonTitle}
      isLoading={isRepeating}
      onPress={() => {
        repeat();
        onPress?.();
      }}
    />
  );
};

type RepeatButtonProps<Message> = {
  readonly containerStyles?: StyleProp<ViewStyle>;
  readonly buttonData: {
    readonly props: Pick<
      Props,
      'shipmentForRepeat' | 'analyticsSource' | 'buttonTitle' | 'accessibilityLabel'
    >;
    readonly actionMsg: () => Message;
  };
  readonly onPress: (message: Message) => void;
  readonly prefixTestID?: string;
};

/** For order cards, which describe their buttons as data. */
export const RepeatButton = <Message,>({
  containerStyles,
  buttonData: {props, actionMsg},
  onPress,
  prefixTestID,
}: RepeatButtonProps<Message>) => (
  <View style={containerStyles}>
    <OrderRepeatButton
      key={props.shipmentForRepeat.number}
      {...props}
      size="m"
      onPress={() => onPress(actionMsg())}
      prefixTestID={prefixTestID}
    />
  </View>
);
