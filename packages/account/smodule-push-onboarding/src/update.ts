import {makeAddAppStateListenerEffect} from '@lmco/core-device';
import type {Effects, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {createKey, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {publicPushPermissionApi} from '@lmco/smodule-push-notifications';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {initialState, withConditions} from './state';

const CLOSED_AT_KEY = createKey('pushOnboardingClosedAt');
/** Time after which the banner appears again when the customer has closed it. */
const REAPPEAR_AFTER_MS = 30 * 24 * 60 * 60_000;

const resultMsg = msgs.CHANGE_SHOW_ONBOARDING_BY_PERMISSION.type;
const readPermission = (): Effects => publicPushPermissionApi.read({resultMsg});

export const init = (): Update<State> =>
  pair(initialState, [
    makeGetItemEffect({key: CLOSED_AT_KEY, resultMsgType: msgs.CHANGE_SHOW_ONBOARDING_BY_TIME.type}),
    readPermission(),
    makeAddAppStateListenerEffect({type: 'change', resultMsg: msgs.APP_STATE_CHANGED.type}),
  ]);

export const update = makeUpdate<State, Msg>({
  CHANGE_SHOW_ONBOARDING_BY_TIME: (state, {item}, {currentTime}) => {
    // The phone's clock may have been ahead when the time was stored.
    const pause = Math.abs(currentTime - Number(item));
    return next(withConditions(state, {isTimeToShow: item === null || !(pause < REAPPEAR_AFTER_MS)}));
  },
  CHANGE_SHOW_ONBOARDING_BY_PERMISSION: (state, permission) =>
    next(
      withConditions(state, {areNotificationsForbidden: permission === 'denied' || permission === 'blocked'}),
    ),
  APP_STATE_CHANGED: (state, change) => pair(state, change.next === 'active' ? readPermission() : none()),

  OPEN_SETTINGS: state => pair(state, publicPushPermissionApi.turnOn({resultMsg})),
  CLOSE_PUSH_ONBOARDING: (state, _, {currentTime}) =>
    pair(
      withConditions(state, {isTimeToShow: false}),
      makeSetItemEffect({key: CLOSED_AT_KEY, item: String(currentTime)}),
    ),
});
