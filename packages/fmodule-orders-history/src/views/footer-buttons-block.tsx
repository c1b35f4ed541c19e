import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import type {OrderActionKind} from '@lmco/smodule-order-widgets';
import {hasOrderAction} from '@lmco/smodule-order-widgets';
import {memo, useEffect} from 'react';
import {View} from 'react-native';
import type {ShipmentCardButtons} from '../buttons/buttons';
import type {Msg} from '../messages';
import {t} from '../texts';

type Props = {
  readonly testID?: string | undefined;
  readonly shipmentNumber: string;
  readonly buttons: ShipmentCardButtons;
  /** Of an order under way: its only button is as wide as the card. */
  readonly isWide?: boolean;
  readonly onCardButtonPress: (message: Msg) => void;
  readonly onOrderRateButtonRendered?: ((shipmentNumber: string) => void) | undefined;
};

type Button = {
  readonly kind: OrderActionKind;
  readonly title: string;
  readonly label?: string;
  readonly isLoading?: boolean;
  readonly makeMsg: () => Msg;
};

/** Those whose feature is there, in the order in which they are wanted. */
const listButtons = ({
  repeatButton,
  orderRateButton,
  tipsButton,
  additionalOrderButton,
}: ShipmentCardButtons): readonly Button[] => {
  const buttons: Button[] = [];
  if (additionalOrderButton)
    buttons.push({
      kind: 'additionalOrder',
      title: additionalOrderButton.props.buttonTitle,
      makeMsg: additionalOrderButton.actionMsg,
    });
  if (repeatButton) {
    const {props, actionMsg} = repeatButton;
    buttons.push({
      kind: 'repeat',
      title: props.buttonTitle ?? t('repeatButton'),
      label: props.accessibilityLabel,
      makeMsg: () => actionMsg(props),
    });
  }
  if (orderRateButton) {
    const {props, actionMsg} = orderRateButton;
    buttons.push({kind: 'rate', title: props.buttonTitle, isLoading: props.isLoading, makeMsg: actionMsg});
  }
  if (tipsButton)
    buttons.push({kind: 'tips', title: tipsButton.props.buttonTitle, makeMsg: tipsButton.actionMsg});
  return buttons.filter(({kind}) => hasOrderAction(kind));
};

export const FooterButtonsBlock = memo(
  ({
    testID,
    shipmentNumber,
    buttons,
    isWide = false,
    onCardButtonPress,
    onOrderRateButtonRendered,
  }: Props) => {
    const {styles} = useStyles(stylesheet, {isWide});
    const shown = listButtons(buttons);
    const hasRate = shown.some(({kind}) => kind === 'rate');
    useEffect(() => {
      if (hasRate) onOrderRateButtonRendered?.(shipmentNumber);
    }, [hasRate, onOrderRateButtonRendered, shipmentNumber]);
    if (shown.length === 0) return null;
    return (
      <View style={styles.buttons}>
        {shown.map(({kind, title, label, isLoading, makeMsg}) => (
          <View key={kind} style={styles.button}>
            <ButtonDefault
              size="m"
              buttonStyle="secondary"
              title={title}
              accessibilityLabel={label ?? title}
              isLoading={isLoading ?? false}
              onPress={() => onCardButtonPress(makeMsg())}
              prefixTestID={`${testID ?? 'Shipment'}-${kind}`}
            />
          </View>
        ))}
      </View>
    );
  },
);

const EMBLEM_AND_GAP = 60;

const stylesheet = createStyleSheet(({paddings}) => ({
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: paddings.x4,
    variants: {isWide: {false: {marginLeft: EMBLEM_AND_GAP}}},
  },
  button: {variants: {isWide: {true: {flexGrow: 1}}}},
}));
