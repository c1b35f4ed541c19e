import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {publicRootApi} from '@lmco/smodule-root';
import {
  makeCreateAdjustEffect,
  makeGetAdid,
  makeGetGpsIdfa,
  makeGetIdfa,
  makeGetOaid,
  makePushNotificationToken,
  makeSetSessionCallbackParams,
} from './effects';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {DeviceIds, State} from './state';
import {makeInitialState} from './state';

/** Also adds the id to the analytics traits, because ads are selected by these. */
const setId = (state: State, name: keyof DeviceIds, id: string): Update<State> =>
  id === state[name]
    ? next(state)
    : pair({...state, [name]: id}, name === 'adid' ? none() : publicAnalyticsApi.updateTraits({[name]: id}));

const reportAnonymousId = (env: Env): Effects => {
  const anonymousId = publicAnalyticsApi.getAnonymousId(env);
  return anonymousId ? makeDispatchEffect(msgs.ADD_ANONIMUS_ID_CB_PARAMS(anonymousId), env.id) : none();
};

export const init = (env: Env): Update<State> =>
  pair(makeInitialState(), makeDispatchEffect(msgs.CREATE_ADJUST(), env.id));

export const update = makeUpdate<State, Msg>({
  '@shared-adjust/CREATE_ADJUST': (state, _data, env) => {
    const isApple = env.platform === 'ios';
    return pair(state, [
      makeCreateAdjustEffect(),
      reportAnonymousId(env),
      makeDispatchEffect(msgs.GET_ADID(), env.id),
      isApple
        ? makeDispatchEffect(msgs.GET_IDFA(), env.id)
        : [makeDispatchEffect(msgs.GET_GPS_ADID(), env.id), makeDispatchEffect(msgs.GET_OAID(), env.id)],
    ]);
  },

  '@shared-adjust/SET_NOTIFICATION_TOKEN': (state, token) => pair(state, makePushNotificationToken(token)),
  '@shared-adjust/anonymousIdChanged': (state, _, env) => pair(state, reportAnonymousId(env)),
  '@shared-adjust/ADD_ANONIMUS_ID_CB_PARAMS': (state, anonymousId) =>
    pair(state, makeSetSessionCallbackParams({anonymousId})),

  '@shared-adjust/GET_ADID': state => pair(state, makeGetAdid({resultMsg: msgs.SET_ADID.type})),
  '@shared-adjust/SET_ADID': (state, id) => setId(state, 'adid', id),
  '@shared-adjust/GET_OAID': state => pair(state, makeGetOaid({resultMsg: msgs.SET_OAID.type})),
  '@shared-adjust/SET_OAID': (state, id) => setId(state, 'oaid', id),
  '@shared-adjust/GET_IDFA': state => pair(state, makeGetIdfa({resultMsg: msgs.SET_IDFA.type})),
  '@shared-adjust/SET_IDFA': (state, id) => setId(state, 'idfa', id),
  '@shared-adjust/GET_GPS_ADID': state => pair(state, makeGetGpsIdfa({resultMsg: msgs.SET_GPS_ADID.type})),
  '@shared-adjust/SET_GPS_ADID': (state, id) => setId(state, 'gpsAdid', id),

  '@shared-adjust/HANDLE_DEEPLINK': (state, url) => pair(state, publicRootApi.openDeepLink({url})),
});
