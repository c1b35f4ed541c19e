/*
 * Starts loading the ways to pay for an order. `handleFetch` moves the state to LOADING, tells the
 * followers and sends the request, whose answer comes back to the same module as a message. What
 * the order looked like at that moment is kept as text in `askedFor`.
 */
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, none, pair} from '@lmco/core-runtime';
import {getSelectedCompanyIdFromEnv} from '@lmco/smodule-b2b-core';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getCurrentShipments} from '@lmco/smodule-current-order';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {msgs} from './messages';
import type {SortedPaymentToolsHttpSchema} from './server';
import type {PaymentsState, PaymentsStateType} from './state';
import {EPaymentsState} from './state';

/**
 * Shared by `abort` and `get` in `handleFetch`, so a new request replaces the one that is still
 * running.
 */
export const REQUEST_ID = 'smodule-payments/fetchPaymentTools';

/** Tells everybody who follows it; one who is gone is forgotten. */
export const tellOfType = (state: PaymentsState, nextType: PaymentsStateType): Effects =>
  state.data.subscribers.stateType.map(invoker =>
    makeAnswerEffect({prevType: state.type, nextType}, invoker, msgs.UNSUBSCRIBE.type),
  );

/** All that the service looks at when it offers ways to pay. The tool itself isn't part of it: choosing one changes none. */
export const describeOrder = (env: Pick<Env, 'state'>, order: CurrentOrder): string => {
  const {number, shippingMethodKind, address, company, total, promotionCodes} = order;
  // The order of the entries is part of the result, so texts can only be compared if they were
  // made by the same list. JSON writes undefined inside an array as null: an order without an
  // address gives `[null,null]` in the third place.
  return JSON.stringify([
    number,
    shippingMethodKind,
    [address?.lat, address?.lon],
    [company?.id, getSelectedCompanyIdFromEnv(env)],
    total,
    promotionCodes?.map(({value}) => value),
    getCurrentShipments(order).map(shipment => [shipment.number, shipment.deliveryWindow?.id]),
  ]);
};

export const handleFetch = (
  state: PaymentsState,
  env: Env,
  order: CurrentOrder | undefined,
  schema: typeof SortedPaymentToolsHttpSchema,
  extraEffects: Effects = none(),
): Update<PaymentsState> => {
  // Without an order the state stays the same object, and `extraEffects` are not run either.
  if (!order) return pair(state, none());
  const companyId = getSelectedCompanyIdFromEnv(env) || undefined;
  const {number, shippingMethodKind: lastShippingMethod} = order;
  // `tellOfType` gets the old state, since it reads `prevType` from it. A fetch during LOADING
  // therefore tells of a step from LOADING to LOADING.
  return pair(
    {
      type: EPaymentsState.LOADING,
      data: {...state.data, lastShippingMethod, askedFor: describeOrder(env, order)},
    },
    [
      extraEffects,
      publicHttpApi.abort(REQUEST_ID),
      tellOfType(state, EPaymentsState.LOADING),
      publicHttpApi.get({
        path: Paths.SortedPaymentInstrumentEntities(number, {companyId}),
        requestId: REQUEST_ID,
        schema,
        invoker: {moduleId: env.id, resultMsg: msgs.COMPLETE_SORTED_PAYMENT_ENTITIES_LOADING.type},
      }),
    ],
  );
};
