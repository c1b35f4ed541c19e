import type {Update} from '@lmco/core-runtime';
import {asModuleId, makeDispatchEffect, makeUpdate, next, pair} from '@lmco/core-runtime';
import {effects} from './effects';
import type {InternetStatus, Msg, Subscriber} from './messages';
import {MsgType, msgs} from './messages';
import type {State} from './state';
import {makeNotReadyState, makeUpdateState} from './state';

/** If a subscriber has ended, the runtime returns `REMOVE_SUBSCRIBER`. */
const notify = (subscribers: readonly Subscriber[], data: InternetStatus) =>
  subscribers.map(({moduleID, resultMsg}) =>
    makeDispatchEffect({type: resultMsg, data}, asModuleId(moduleID), MsgType.REMOVE_SUBSCRIBER),
  );

const withSubscribers = (state: State, subscribers: readonly Subscriber[]): State => ({
  ...state,
  data: {...state.data, subscribers},
});

export const init = (): Update<State> =>
  pair(makeNotReadyState(), effects.watch({resultMsg: msgs.receiveInternetStatus.type}));

export const update = makeUpdate<State, Msg>({
  'smodule-net-info/receiveInternetStatus': (state, {isInternetReachable}, env) => {
    const {subscribers, netInfo} = state.data;
    if (isInternetReachable === netInfo.isInternetReachable) return next(state);
    return pair(makeUpdateState(subscribers, isInternetReachable, netInfo.ip), [
      notify(subscribers, {isInternetReachable}),
      // The address is different in another network.
      isInternetReachable
        ? effects.fetchIpAddress({url: `${env.config.API_BASE}/ip`, resultMsg: msgs.receiveIpAddress.type})
        : [],
    ]);
  },

  'smodule-net-info/receiveIpAddress': (state, ip) => {
    const {subscribers, netInfo} = state.data;
    return next(ip === netInfo.ip ? state : makeUpdateState(subscribers, netInfo.isInternetReachable, ip));
  },

  'smodule-net-info/addSubscriber': (state, subscriber) => {
    const {subscribers} = state.data;
    const isKnown = subscribers.some(
      ({moduleID, resultMsg}) => moduleID === subscriber.moduleID && resultMsg === subscriber.resultMsg,
    );
    return next(isKnown ? state : withSubscribers(state, [...subscribers, subscriber]));
  },

  'smodule-net-info/removeSubscriber': (state, {moduleID}) =>
    next(
      withSubscribers(
        state,
        state.data.subscribers.filter(subscriber => subscriber.moduleID !== moduleID),
      ),
    ),
});
