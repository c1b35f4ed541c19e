import type {Effects, MissingTarget} from './effects';
import {asModuleId, makeDispatchEffect} from './effects';
import type {Message} from './messages';
import type {Update} from './update';
import {next} from './update';

/** The module that a provider notifies of its changes, and the message type to use. */
export type Subscriber = {readonly moduleId: string; readonly resultMsg: string};

type WithSubscribers = {subscribers: Subscriber[]};
type Subscriptions = {[event: string]: Subscriber[] | undefined};
type WithSubscriptions = {data: {subscriptions: Subscriptions}};

/** The failure type that tells a provider that a subscriber no longer runs. */
export const ERROR_NOTIFY_SUBSCRIBER = 'ERROR_NOTIFY_SUBSCRIBER';

export const subscriptionEvents = {visibilityStatusChanged: 'visibilityStatusChanged'} as const;

/**
 * Sent by a subscriber that unsubscribes (`moduleId`), or by the runtime if the subscriber no longer runs
 * (`moduleID`).
 */
export type RemoveSubscriber = {readonly moduleId: string} | MissingTarget;
export const subscriberIdToRemove = (data: RemoveSubscriber): string =>
  'error' in data ? data.moduleID : data.moduleId;

// These updaters mutate their argument, so callers must pass a copy of their state.

export const isSubscriberAlreadyExist = (state: WithSubscribers, moduleId: string): boolean =>
  state.subscribers.some(subscriber => subscriber.moduleId === moduleId);

export const addSubscriberToStateUpdater = <State extends WithSubscribers>(
  state: State,
  subscriber: Subscriber,
): State => {
  if (!isSubscriberAlreadyExist(state, subscriber.moduleId))
    state.subscribers = [...state.subscribers, subscriber];
  return state;
};

export const removeSubscriberFromStateUpdater = <State extends WithSubscribers>(
  state: State,
  moduleId: string,
): State => {
  state.subscribers = state.subscribers.filter(subscriber => subscriber.moduleId !== moduleId);
  return state;
};

export const notifySubscribers = (subscribers: readonly Subscriber[]): Effects =>
  subscribers.map(({moduleId, resultMsg}) => makeDispatchEffect({type: resultMsg}, asModuleId(moduleId)));

export const notifySubscriberEffect = (notice: Subscriber & {readonly payload?: unknown}): Effects =>
  makeDispatchEffect(
    {type: notice.resultMsg, data: notice.payload},
    asModuleId(notice.moduleId),
    ERROR_NOTIFY_SUBSCRIBER,
  );

export function makeNotifySubscribersEffects(state: WithSubscribers): Effects;
export function makeNotifySubscribersEffects(
  state: WithSubscriptions,
  event: string,
  payload?: unknown,
): Effects;
export function makeNotifySubscribersEffects(
  state: WithSubscribers | WithSubscriptions,
  event?: string,
  payload?: unknown,
): Effects {
  if (event === undefined) return notifySubscribers((state as WithSubscribers).subscribers);
  const subscribers = (state as WithSubscriptions).data.subscriptions[event] ?? [];
  return subscribers.map(subscriber => notifySubscriberEffect({...subscriber, payload}));
}

export const handleRemoveSubscriber = <State extends WithSubscribers>(request: {
  readonly state: State;
  readonly msg: Message<string, RemoveSubscriber>;
}): Update<State> => {
  const {state, msg} = request;
  return next(
    msg.data ? removeSubscriberFromStateUpdater({...state}, subscriberIdToRemove(msg.data)) : state,
  );
};

export const mutateAddSubscriberState = <State extends WithSubscriptions>(
  state: State,
  event: string,
  subscriber: Subscriber,
): State => {
  const {subscriptions} = state.data;
  subscriptions[event] = [...(subscriptions[event] ?? []), subscriber];
  return state;
};

export const removeSubscriber = (
  event: string,
  moduleId: string,
  subscriptions: Subscriptions,
): Subscriptions => {
  subscriptions[event] = (subscriptions[event] ?? []).filter(subscriber => subscriber.moduleId !== moduleId);
  return subscriptions;
};

export const mutateRemoveSubscriberState = <State extends WithSubscriptions>(
  state: State,
  event: string,
  moduleId: string,
): State => {
  removeSubscriber(event, moduleId, state.data.subscriptions);
  return state;
};

export const findSubscriber = (
  state: WithSubscriptions,
  event: string,
  moduleId: string,
): Subscriber | undefined =>
  state.data.subscriptions[event]?.find(subscriber => subscriber.moduleId === moduleId);

export const makeSubscribeOnStateChangeMsg = (data: Subscriber) =>
  ({type: 'SUBSCRIBE_ON_STATE_CHANGE', data}) as const;
export const makeUnsubscribeOnStateChangeMsg = (data: {readonly moduleId: string}) =>
  ({type: 'UNSUBSCRIBE_ON_STATE_CHANGE', data}) as const;
export const makeUnsubscribeFromStateChangeMsg = makeUnsubscribeOnStateChangeMsg;
export const makeRefetchMsg = () => ({type: 'REFETCH'}) as const;
