import type {DeliveryAddress} from '@lmco/cart-service';
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {answerType, makeAnswerEffect, makeUpdate, next, pair, parseJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeDeleteItemEffect, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {publicAuthApi} from '@lmco/smodule-auth';
import {instId} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State, Subscriber} from './state';
import {makeInitialState} from './state';

const KEY = '@lumeco/current-order';

const detail = z.nullish(z.string());
const StoredSchema = z.object({
  localShipAddress: z.object({
    city: z.string(),
    street: z.string(),
    building: z.string(),
    lat: z.number(),
    lon: z.number(),
    entrance: detail,
    floor: detail,
    apartment: detail,
    comments: detail,
    doorPhone: detail,
  }),
});

const readAddress = (text: string | null): DeliveryAddress | undefined => {
  const json = parseJSON(text ?? '{}');
  const stored = json.ok ? z.safeParse(StoredSchema, json.success) : undefined;
  return stored?.success ? (stored.data.localShipAddress as DeliveryAddress) : undefined;
};

const withData = (state: State, data: Partial<State['data']>): State => ({
  ...state,
  data: {...state.data, ...data},
});

const tell = (subscribers: readonly Subscriber[], msgType: string): Effects =>
  subscribers.map(({moduleId, resultMsg}) =>
    makeAnswerEffect({msgType}, {moduleId, resultMsg: answerType<{readonly msgType: string}>(resultMsg)}),
  );

const join = (subscribers: readonly Subscriber[], subscriber: Subscriber): readonly Subscriber[] => [
  ...subscribers.filter(({moduleId}) => moduleId !== subscriber.moduleId),
  subscriber,
];

export const init = (): Update<State> =>
  pair(makeInitialState(), [
    makeGetItemEffect({key: KEY, resultMsgType: msgs.CACHED_ORDER_READ.type}),
    publicAuthApi.subscribe(instId, msgs.AUTH_CHANGED.type),
  ]);

export const update = makeUpdate<State, Msg, Env>({
  CACHED_ORDER_READ: (state, {item}) => {
    // Whoever has chosen an address meanwhile knows better than the store.
    const lastShipAddress = state.data.lastShipAddress ?? readAddress(item);
    return next({...withData(state, {lastShipAddress}), type: 'Empty'});
  },

  SET_ADDRESS: (state, {address}) =>
    pair(withData(state, {lastShipAddress: address}), [
      makeSetItemEffect({key: KEY, item: JSON.stringify({localShipAddress: address})}),
      tell(state.data.subscribers.order, msgs.SET_ADDRESS.type),
    ]),

  /** After a sign-out the guest goes on at the same house, and the device forgets it with the app's end. */
  AUTH_CHANGED: (state, isAuthorized) => {
    const {lastShipAddress} = state.data;
    if (isAuthorized || !lastShipAddress) return next(state);
    const {city, street, building, lat, lon} = lastShipAddress;
    return pair(
      withData(state, {lastShipAddress: {city, street, building, lat, lon}}),
      makeDeleteItemEffect({key: KEY}),
    );
  },

  SUBSCRIBE_ORDER: (state, subscriber) => {
    const {subscribers} = state.data;
    return next(withData(state, {subscribers: {...subscribers, order: join(subscribers.order, subscriber)}}));
  },

  REMOVE_SUBSCRIBE_ORDER: (state, {moduleId}) => {
    const {subscribers} = state.data;
    const order = subscribers.order.filter(subscriber => subscriber.moduleId !== moduleId);
    return next(withData(state, {subscribers: {...subscribers, order}}));
  },

  SUBSCRIBE_SHIPMENT: (state, subscriber) => {
    const {subscribers} = state.data;
    const shipment = join(subscribers.shipment, subscriber);
    return next(withData(state, {subscribers: {...subscribers, shipment}}));
  },
});
