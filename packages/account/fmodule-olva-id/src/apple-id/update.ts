import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicAuthorizationApi} from '@lmco/fmodule-authorization';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import type {LoginError} from '../login/effects';
import {
  getLoggedInEffects,
  getLoginFailedEffects,
  openPhoneConfirmation,
  showLoading,
} from '../login/effects';
import {OpenedSessionSchema, paths} from '../server';
import type {Msg, State} from './messages';
import {AppleIdAuthState, effects, makeAppleIdAuthEffect, msgs} from './messages';

const {INIT, APPLE_LOADING, APPLE_LOADED, READY, APPLE_FAILED} = AppleIdAuthState;

export const errorMsg = (error: LoginError, source: string | undefined): Update<State> =>
  pair({type: APPLE_FAILED}, getLoginFailedEffects(error, 'apple', source));

const stopLoading = ([state, effects]: Update<State>, env: Env): Update<State> =>
  pair(state, [showLoading('appleLoading', false, env), effects]);

export const init = (): Update<State> =>
  pair({type: INIT}, effects.fetchAppleAuthParams({resultMsg: msgs.FETCH_APPLE_AUTH_PARAMS_LOADED.type}));

export const update = makeUpdate<State, Msg>({
  FETCH_APPLE_AUTH_PARAMS_LOADED: (state, {isAvailable}, {id}) =>
    isAvailable
      ? pair({type: READY}, publicAuthorizationApi.showProvider({appleIdInstModule: id}))
      : next(state),

  START_APPLE_ID_AUTH: (state, notes, env) =>
    state.type === APPLE_LOADING
      ? next(state)
      : pair({type: APPLE_LOADING, data: notes}, [
          showLoading('appleLoading', true, env),
          makeAppleIdAuthEffect(msgs.APPLE_AUTH_SUCCESS.type, msgs.APPLE_AUTH_ERROR.type),
        ]),

  // `ignoreAuth`, because the request must not use the session of a customer who is signed in now.
  APPLE_AUTH_SUCCESS: (state, {code, firstName, lastName}, env) =>
    pair(
      state,
      publicHttpApi.post({
        path: paths.loginByApple(),
        requestId: env.id,
        data: {
          code,
          firstName,
          lastName,
          promoTermsAccepted: state.data?.promoTermsAccepted,
          dataShareAccepted: state.data?.dataShareAccepted,
        },
        ignoreAuth: true,
        schema: OpenedSessionSchema,
        invoker: {moduleId: env.id, resultMsg: msgs.PERFORM_FETCH_FINISH.type},
      }),
    ),

  APPLE_AUTH_ERROR: (state, {error, isCancelled}, env) =>
    stopLoading(isCancelled ? next<State>({type: APPLE_FAILED}) : errorMsg(error, state.data?.source), env),

  PERFORM_FETCH_FINISH: (state, answer, env) => {
    const result = readAnswer(answer);
    if (!result.ok)
      return pair(state, makeDispatchEffect(msgs.APPLE_AUTH_FINISH_ERROR(result.error), env.id));
    const loaded = pair({...state, type: APPLE_LOADED}, [
      getLoggedInEffects(result.success, 'apple', state.data ?? {}, env),
      result.success.hasConfirmedPhone === false
        ? makeDispatchEffect(msgs.NAVIGATE_PHONE_CONFIRMATION(), env.id)
        : none(),
    ]);
    return stopLoading(loaded, env);
  },

  APPLE_AUTH_FINISH_ERROR: (state, error, env) => stopLoading(errorMsg(error, state.data?.source), env),

  NAVIGATE_PHONE_CONFIRMATION: state => pair(state, openPhoneConfirmation()),
});

export const onDispose = (_state: State, env: Env): Effects => publicHttpApi.abort(env.id);
