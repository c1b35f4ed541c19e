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
  /** Where the customer came from to the order whose button was pressed. */
  readonly source?: string | undefined;
  /** Hears that the shipment is cancelled, also when the customer has gone back meanwhile. */
  readonly invoker?: Invoker<undefined> | undefined;
};

/** Asks why a shipment of a placed order isn't wanted any more, and cancels it. */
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

/** The order's page answers its cancel button by this. */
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
