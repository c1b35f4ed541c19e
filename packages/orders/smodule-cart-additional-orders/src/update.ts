import type {Effects, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeUpdate, next, none, pair, subscriberIdToRemove} from '@lmco/core-runtime';
import {additionalOrder, additionalOrderMsgs} from '@lmco/smodule-additional-order';
import {cartAdditionalOrders} from './ids';
import type {Msg} from './messages';
import {cartAdditionalOrdersMsgs} from './messages';
import type {State} from './state';
import {initialState} from './state';

const change = (state: State, values: Partial<State>, effects: Effects = none()): Update<State> => {
  const changed = {...state, ...values};
  return pair(changed, [
    effects,
    changed.subscribers.map(subscriber =>
      makeAnswerEffect(changed, subscriber, cartAdditionalOrdersMsgs.removeSubscriberOnStateChanged.type),
    ),
  ]);
};

export const init = (): Update<State> =>
  pair(initialState, [
    additionalOrder.start(),
    additionalOrder.send(
      additionalOrderMsgs.ADD_SUBSCRIBER_MERGER_DATA({
        moduleId: cartAdditionalOrders.id,
        resultMsg: cartAdditionalOrdersMsgs.mergerDataChanged.type,
      }),
    ),
  ]);

export const update = makeUpdate<State, Msg>({
  hideAdditionalOrderItem: (state, number) =>
    change(state, {hiddenTargetIds: [...state.hiddenTargetIds, number]}),
  // The cart can be merged into only one order.
  mergeToAdditionalOrder: (state, request) =>
    state.processingTargetsIds.length > 0
      ? next(state)
      : change(
          state,
          {processingTargetsIds: [request.shipmentNumber]},
          additionalOrder.send(additionalOrderMsgs.mergeToAdditionalOrder(request)),
        ),
  mergerDataChanged: (state, {loading}) =>
    loading || state.processingTargetsIds.length === 0
      ? next(state)
      : change(state, {processingTargetsIds: []}),
  addSubscriberOnStateChanged: (state, subscriber) =>
    next({
      ...state,
      subscribers: [
        ...state.subscribers.filter(({moduleId}) => moduleId !== subscriber.moduleId),
        subscriber,
      ],
    }),
  removeSubscriberOnStateChanged: (state, leaving) => {
    const id = subscriberIdToRemove(leaving);
    return next({...state, subscribers: state.subscribers.filter(({moduleId}) => moduleId !== id)});
  },
});
