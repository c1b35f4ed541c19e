import type {Effects, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, notifySubscriberEffect, pair, subscriberIdToRemove} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {publicAuthApi} from '@lmco/smodule-auth';
import {LOYALTY_INTERFACE_RAFFLE_ENTRY_POINT, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicRootApi} from '@lmco/smodule-root';
import {raffleInstanceModuleId as id} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {RaffleInfoSchema} from './server';
import type {State} from './state';
import {
  extractDeeplinkFromRaffleInfo,
  isRaffleLoadedState,
  makeDisabledState,
  makeErrorState,
  makeLoadedState,
  makeLoadingState,
  selectPublicState,
} from './state';

const makeFetchRaffleInfo = (moduleId: string): Effects =>
  publicHttpApi.get({
    path: Paths.RaffleInfo(),
    schema: RaffleInfoSchema,
    replacesPrevious: true,
    isLowPriority: true,
    invoker: {moduleId, resultMsg: msgs.RAFFLE_INFO_RECEIVED.type},
  });

const notifyRaffleSubscribers = (state: State): Effects =>
  state.subscribers.map(subscriber =>
    notifySubscriberEffect({...subscriber, payload: selectPublicState(state)}),
  );

const change = (state: State, effects: Effects = none()): Update<State> =>
  pair(state, [notifyRaffleSubscribers(state), effects]);

const without = (state: State, moduleId: string): State => ({
  ...state,
  subscribers: state.subscribers.filter(subscriber => subscriber.moduleId !== moduleId),
});

export const init = (): Update<State> => {
  const [isEnabled, track] = publicFeatureFlagsApi.getIsFeatureFlagEnabled(
    LOYALTY_INTERFACE_RAFFLE_ENTRY_POINT,
  );
  return isEnabled
    ? pair(makeLoadingState([]), [
        track,
        publicAuthApi.subscribe(id, msgs.AUTHORIZATION_CHANGED.type),
        makeFetchRaffleInfo(id),
      ])
    : pair(makeDisabledState([]), track);
};

export const update = makeUpdate<State, Msg>({
  'smodule-raffle-entry-point/msgs/RAFFLE_INFO_RECEIVED': (state, received) => {
    const answer = readAnswer(received);
    if (answer.ok) return change(makeLoadedState(answer.success, state.subscribers));
    // If a refresh fails, the previous banners stay.
    return isRaffleLoadedState(state) ? next(state) : change(makeErrorState(state.subscribers));
  },

  // The banners show how many tickets the customer has.
  'smodule-raffle-entry-point/msgs/AUTHORIZATION_CHANGED': ({subscribers}) =>
    change(makeLoadingState(subscribers), makeFetchRaffleInfo(id)),

  // The current banners stay visible. Otherwise the places that show them would start loading again.
  'smodule-raffle-entry-point/msgs/RAFFLE_ENTRY_POINT_FOCUSED': state =>
    pair(state, isRaffleLoadedState(state) || state.type === 'ERROR' ? makeFetchRaffleInfo(id) : none()),

  'smodule-raffle-entry-point/msgs/RAFFLE_BANNER_VIEWED': (state, source) =>
    pair(state, publicAnalyticsApi.trackEvent({eventName: 'Raffle Banner Viewed', eventData: {source}})),

  'smodule-raffle-entry-point/msgs/NAV_TO_RAFFLE_LANDING': (state, {entryPointName, bannerSource}) => {
    const url = isRaffleLoadedState(state) ? extractDeeplinkFromRaffleInfo(entryPointName, state.data) : null;
    return pair(state, [
      publicAnalyticsApi.trackEvent({
        eventName: 'Raffle Banner Clicked',
        eventData: {source: bannerSource},
      }),
      url === null ? none() : publicRootApi.openDeepLink({url}),
    ]);
  },

  'smodule-raffle-entry-point/msgs/SUBSCRIBE_TO_STATE_CHANGE': (state, subscriber) => {
    const others = without(state, subscriber.moduleId);
    return pair(
      {...others, subscribers: [...others.subscribers, subscriber]},
      notifySubscriberEffect({...subscriber, payload: selectPublicState(state)}),
    );
  },
  'smodule-raffle-entry-point/msgs/UNSUBSCRIBE_FROM_STATE_CHANGE': (state, subscriber) =>
    next(without(state, subscriberIdToRemove(subscriber))),
});
