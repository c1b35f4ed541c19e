import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {OrderRateButton, useIsRated} from '@lmco/fmodule-order-rate/views';
import {RepeatButton} from '@lmco/fmodule-order-repeat/views';
import type {OrderActionKind} from '@lmco/smodule-order-widgets';
import {hasOrderAction, prepareOrderAction} from '@lmco/smodule-order-widgets';
import {memo, useEffect} from 'react';
import {View} from 'react-native';
import type {ShipmentCardButtons} from '../buttons/buttons';
import type {Msg} from '../messages';
import {EMBLEM_AND_GAP} from './shipment-card';

type Props = {
  readonly testID?: string | undefined;
  readonly shipmentNumber: string;
  readonly buttons: ShipmentCardButtons;
  /** True for an active order: its only button is as wide as the card. */
  readonly isWide?: boolean;
  readonly onCardButtonPress: (message: Msg) => void;
  readonly onOrderRateButtonRendered?: ((shipmentNumber: string) => void) | undefined;
};

type Button = {
  readonly kind: OrderActionKind;
  readonly title: string;
  readonly makeMsg: () => Msg;
};

/** Returns the buttons whose feature is available, in the order in which they are shown. */
const listButtons = ({tipsButton, additionalOrderButton}: ShipmentCardButtons): readonly Button[] => {
  const buttons: Button[] = [];
  if (additionalOrderButton)
    buttons.push({
      kind: 'additionalOrder',
      title: additionalOrderButton.props.buttonTitle,
      makeMsg: additionalOrderButton.actionMsg,
    });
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
    const shown = listButtons(buttons);
    const {repeatButton} = buttons;
    const hasTips = buttons.tipsButton !== null;
    useEffect(() => {
      if (hasTips) prepareOrderAction('tips');
    }, [hasTips]);
    const isRated = useIsRated(shipmentNumber);
    const rateButton = hasOrderAction('rate') && !isRated ? buttons.orderRateButton : null;
    const count = shown.length + [repeatButton, rateButton].filter(Boolean).length;
    const {styles} = useStyles(stylesheet, {isWide: isWide || count >= WIDE_BUTTONS_COUNT});
    if (count === 0) return null;
    return (
      <View style={styles.buttons}>
        {repeatButton ? (
          <RepeatButton
            containerStyles={styles.button}
            buttonData={repeatButton}
            onPress={onCardButtonPress}
            prefixTestID={`${testID ?? 'Shipment'}-repeat`}
          />
        ) : null}
        {rateButton ? (
          <OrderRateButton
            shipmentNumber={shipmentNumber}
            buttonData={{
              props: {
                size: 'm',
                buttonStyle: 'secondary',
                title: rateButton.props.buttonTitle,
                isLoading: rateButton.props.isLoading,
              },
              actionMsg: rateButton.actionMsg,
            }}
            containerStyles={styles.button}
            onPress={onCardButtonPress}
            onButtonRendered={onOrderRateButtonRendered}
            testID={testID}
          />
        ) : null}
        {shown.map(({kind, title, makeMsg}) => (
          <View key={kind} style={styles.button}>
            <ButtonDefault
              size="m"
              buttonStyle="secondary"
              title={title}
              onPress={() => onCardButtonPress(makeMsg())}
              prefixTestID={`${testID ?? 'Shipment'}-${kind}`}
            />
          </View>
        ))}
      </View>
    );
  },
);

/** From this number on, the buttons need the whole width of a narrow device. */
const WIDE_BUTTONS_COUNT = 3;

const stylesheet = createStyleSheet(({paddings}) => ({
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: paddings.x4,
    variants: {isWide: {false: {marginLeft: EMBLEM_AND_GAP}}},
  },
  button: {variants: {isWide: {true: {flexGrow: 1}}}},
}));
