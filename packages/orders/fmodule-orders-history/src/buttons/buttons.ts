import {isShipmentFinished} from '@lmco/smodule-current-order';
import type {PressedAction} from '../messages';
import {msgs} from '../messages';
import type {HistoryShipment, NewHistoryShipment, OldHistoryShipment} from '../server';
import {t} from '../texts';
import {getRepeatButtonData} from './repeat';

const SCAN_PAY_GO = 'scan_pay_go';

const makePressHandler = (kind: PressedAction['kind'], shipment: HistoryShipment) => () =>
  msgs.actionPressed({kind, shipment});

const getTipsButtonData = (shipment: HistoryShipment) => ({
  props: {buttonTitle: t('tipsButtonShort')},
  actionMsg: makePressHandler('tips', shipment),
});

const getAdditionalOrderButtonData = (shipment: HistoryShipment, title?: string | null) => ({
  props: {buttonTitle: title || t('additionalOrderButton')},
  actionMsg: makePressHandler('additionalOrder', shipment),
});

type RateLoading = Readonly<Record<string, boolean>>;

const getOrderRateButtonData = (shipment: HistoryShipment, isSingle: boolean, isLoading: RateLoading) => ({
  // With four buttons, there is only space for one word.
  props: {buttonTitle: t('rateShort'), isSingle, isLoading: isLoading[shipment.number] === true},
  actionMsg: makePressHandler('rate', shipment),
});

/** The buttons of a card. A button that isn't shown is `null`. */
export type ShipmentCardButtons = {
  readonly tipsButton: ReturnType<typeof getTipsButtonData> | null;
  readonly additionalOrderButton: ReturnType<typeof getAdditionalOrderButtonData> | null;
  readonly repeatButton: ReturnType<typeof getRepeatButtonData> | null;
  readonly orderRateButton: ReturnType<typeof getOrderRateButtonData> | null;
};

const NO_BUTTONS: ShipmentCardButtons = {
  tipsButton: null,
  additionalOrderButton: null,
  repeatButton: null,
  orderRateButton: null,
};

const withRate = (
  buttons: Omit<ShipmentCardButtons, 'orderRateButton'>,
  shipment: HistoryShipment,
  isPossible: boolean | null | undefined,
  isLoading: RateLoading,
): ShipmentCardButtons => {
  const isSingle = !(buttons.additionalOrderButton && buttons.repeatButton && buttons.tipsButton);
  return {
    ...buttons,
    orderRateButton: isPossible ? getOrderRateButtonData(shipment, isSingle, isLoading) : null,
  };
};

export const getShipmentCardButtonsFromNewApiShipments = ({
  currentShipment: shipment,
  orderRateLoadingByShipmentNumber,
}: {
  readonly currentShipment: NewHistoryShipment;
  readonly orderRateLoadingByShipmentNumber: RateLoading;
}): ShipmentCardButtons => {
  const {tips, merge, repeat, review} = shipment.userActions ?? {};
  return withRate(
    {
      tipsButton: tips?.available ? getTipsButtonData(shipment) : null,
      additionalOrderButton: merge?.possible
        ? getAdditionalOrderButtonData(shipment, merge.buttonTitle)
        : null,
      repeatButton: repeat ? getRepeatButtonData({isNewShipment: true, shipment}) : null,
    },
    shipment,
    review?.possible,
    orderRateLoadingByShipmentNumber,
  );
};

export const getShipmentCardButtonsFromOldApiShipments = ({
  currentShipment: shipment,
  firstDeliveredShipment,
  orderRateLoadingByShipmentNumber,
}: {
  readonly currentShipment: OldHistoryShipment;
  /** `undefined` if no order was delivered yet. */
  readonly firstDeliveredShipment: Pick<OldHistoryShipment, 'id'> | undefined;
  readonly orderRateLoadingByShipmentNumber: RateLoading;
}): ShipmentCardButtons => {
  const {id, state, order, merge, userActions} = shipment;
  if (order.shippingMethodKind === SCAN_PAY_GO) return NO_BUTTONS;
  const isFinished = isShipmentFinished(state);
  return withRate(
    {
      tipsButton: id === firstDeliveredShipment?.id ? getTipsButtonData(shipment) : null,
      additionalOrderButton: !isFinished && merge?.possible ? getAdditionalOrderButtonData(shipment) : null,
      repeatButton: isFinished ? getRepeatButtonData({isNewShipment: false, shipment}) : null,
    },
    shipment,
    userActions?.review?.possible,
    orderRateLoadingByShipmentNumber,
  );
};
