import type {Effects, Invoker, Update} from '@lmco/core-runtime';
import {answerType, pair} from '@lmco/core-runtime';
import {FLEXIBLE_ORDER_CANCELLATION_SCREEN} from '@lmco/fmodule-flexible-order-cancellation';
import {FLEXIBLE_ORDER_CANCELLATION, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {ORDER_CANCELLATION_REASONS_SCREEN} from './ids';

type OrderPageEnv = {
  readonly id: string;
  readonly flags: {
    readonly shipmentNumber?: string | undefined;
    readonly cancelButtonClickedSource?: string | undefined;
  };
};
type OrderPageState = {
  readonly data: {
    readonly shipment?:
      | {readonly number?: string | undefined; readonly state?: string | null | undefined}
      | undefined;
    readonly order?: {readonly number?: string | undefined} | undefined;
  };
};

export type CancelledShipment = {
  readonly shipmentNumber: string;
  readonly shipmentState?: string | null | undefined;
  readonly orderNumber?: string | undefined;
  /** Where the customer came from when they opened the order. */
  readonly source?: string | undefined;
  /** Notified when the shipment is cancelled, even if the customer has left by then. */
  readonly invoker?: Invoker<undefined> | undefined;
};

/** Opens the screen that asks for a reason and cancels a shipment of a placed order. */
export const openOrderCancellation = (shipment: CancelledShipment): Effects => {
  const {shipmentNumber, shipmentState, orderNumber, source, invoker} = shipment;
  const [{enabled}, trackFlag] = publicFeatureFlagsApi.getFeatureState(FLEXIBLE_ORDER_CANCELLATION);
  return [
    trackFlag,
    enabled
      ? makeNavigateEffect({
          name: FLEXIBLE_ORDER_CANCELLATION_SCREEN,
          params: {shipmentNumber, analyticsParams: {orderNumber, source, shipmentState}, invoker},
        })
      : makeNavigateEffect({
          name: ORDER_CANCELLATION_REASONS_SCREEN,
          params: {flags: {shipmentNumber, source, shipmentState, invoker}},
        }),
  ];
};

/** Handles the cancel button of the order screen. */
export const handleCancelOrder = <State extends OrderPageState>(
  {id, flags}: OrderPageEnv,
  state: State,
  effects: Effects,
): Update<State> => {
  const {shipment, order} = state.data;
  const shipmentNumber = shipment?.number ?? flags.shipmentNumber;
  if (!shipment || !shipmentNumber) return pair(state, effects);
  return pair(state, [
    effects,
    openOrderCancellation({
      shipmentNumber,
      shipmentState: shipment.state,
      orderNumber: order?.number,
      source: flags.cancelButtonClickedSource,
      invoker: {moduleId: id, resultMsg: answerType('cancelled')},
    }),
  ]);
};
