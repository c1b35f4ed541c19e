import {makeAddAppStateListenerEffect} from '@lmco/core-device';
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {publicAuthApi} from '@lmco/smodule-auth';
import {effects} from '../effects';
import type {Msg} from './messages';
import {
  APP_STATE_CHANGED_TYPE,
  AUTH_STATE_CHANGED_TYPE,
  NOTIFICATIONS_PERMISSSIONS_RECEIVED_TYPE,
  START_OBSERVING_TYPE,
} from './messages';
import type {State} from './state';

export const getCachedStateKey = ({platform}: Pick<Env, 'platform'>): string =>
  platform === 'ios' ? '@lx/notifications' : '@lumeco/notifications';

const StoredPermission = z.object({pushAllowed: z.optional(z.boolean())});

const makeReadPermissionEffect = (): Effects =>
  effects.readPermission({resultMsg: NOTIFICATIONS_PERMISSSIONS_RECEIVED_TYPE});

export const trackPermsissionsChanged = (before: boolean | undefined, pushAllowed: boolean): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Push Permission',
    eventData: {pushAllowed, permissionChanged: pushAllowed !== before},
  });

export const init = (env: Env): Update<State> =>
  pair({}, makeGetItemEffect({key: getCachedStateKey(env), resultMsgType: START_OBSERVING_TYPE}));

export const update = makeUpdate<State, Msg>({
  startObserving: (_, {item}, env) => {
    const stored = z.readJSON(StoredPermission, item);
    return pair(stored ?? {}, [
      makeReadPermissionEffect(),
      makeAddAppStateListenerEffect({type: 'change', resultMsg: APP_STATE_CHANGED_TYPE}),
      publicAuthApi.subscribe(env.id, AUTH_STATE_CHANGED_TYPE),
    ]);
  },
  // The phone's settings may have changed meanwhile.
  appStateChanged: (state, change) =>
    pair(state, change.next === 'active' ? makeReadPermissionEffect() : none()),
  authStateChanged: (state, isAuthorized) => pair(state, isAuthorized ? makeReadPermissionEffect() : none()),
  notificationsPermissionsReceived: (state, permission, env) => {
    if (permission === 'unavailable') return next(state);
    const pushAllowed = permission === 'granted';
    return pair({pushAllowed}, [
      trackPermsissionsChanged(state.pushAllowed, pushAllowed),
      pushAllowed === state.pushAllowed
        ? none()
        : makeSetItemEffect({key: getCachedStateKey(env), item: stringifyJSON({pushAllowed})}),
    ]);
  },
});
