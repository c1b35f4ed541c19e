import type {Effects, Env, Handlers, Subscriber, Update} from '@lmco/core-runtime';
import {ERROR_NOTIFY_SUBSCRIBER, next, none, notifySubscriberEffect} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State, Subscribers} from './state';

export const notifySubscribers = (subscribers: readonly Subscriber[]): Effects =>
  subscribers.map(notifySubscriberEffect);

/** Notifies subscribers only about the part of the state that they follow. */
export const notifyOfChanges = (previous: State, current: State): Effects => [
  previous.chosenStore === current.chosenStore ? none() : notifySubscribers(current.subscribers.store),
  previous.chosenStoreId === current.chosenStoreId ? none() : notifySubscribers(current.subscribers.storeId),
  previous.lastChosenStores === current.lastChosenStores
    ? none()
    : notifySubscribers(current.subscribers.lastStores),
];

const subscribe = (state: State, to: keyof Subscribers, subscriber: Subscriber): Update<State> => {
  const others = state.subscribers[to].filter(({moduleId}) => moduleId !== subscriber.moduleId);
  return next({...state, subscribers: {...state.subscribers, [to]: [...others, subscriber]}});
};

const removeSubscriber = (state: State, moduleId: string): Update<State> => {
  const {store, storeId, lastStores} = state.subscribers;
  const isOther = (subscriber: Subscriber) => subscriber.moduleId !== moduleId;
  const subscribers = {
    store: store.filter(isOther),
    storeId: storeId.filter(isOther),
    lastStores: lastStores.filter(isOther),
  };
  return next({...state, subscribers});
};

export const subscriberHandlers = {
  SUBSCRIBE_TO_STORE: (state, subscriber) => subscribe(state, 'store', subscriber),
  SUBSCRIBE_TO_STORE_ID: (state, subscriber) => subscribe(state, 'storeId', subscriber),
  SUBSCRIBE_TO_LAST_STORES: (state, subscriber) => subscribe(state, 'lastStores', subscriber),
  UNSUBSCRIBE: (state, {moduleId}) => removeSubscriber(state, moduleId),
  [ERROR_NOTIFY_SUBSCRIBER]: (state, {moduleID}) => removeSubscriber(state, moduleID),
} satisfies Partial<Handlers<State, Msg, Env>>;
