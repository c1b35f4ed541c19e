import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import type {LoginNotes} from '@lmco/fmodule-authorization';
import {analyticsEffects} from '@lmco/fmodule-authorization';
import {DCS_OLVA_ORU, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {extraOf, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {makeGetVerifyParamsEffect, makeSetUrlEffect, makeVisitBankEffect} from '../client/effects';
import {ACCESS_DENIED, INTERNAL_ERROR, OLVA_ID_LOGIN_REDIRECT_URL} from '../client/returns';
import {getConfigSavingsIdUrl} from '../client/settings';
import {
  endResumedSignIn,
  getLoggedInEffects,
  getLoginFailedEffects,
  openPhoneConfirmation,
  showLoading,
} from '../login/effects';
import {OpenedSessionSchema, paths} from '../server';
import {t} from '../texts';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {SavingIdAuthState} from './state';

const {INIT, SAVING_LOADING, SAVING_LOADED, SAVING_FAILED} = SavingIdAuthState;

export const init = (): Update<State> => {
  const [{enabled: isOlvaOruEnabled}, track] = publicFeatureFlagsApi.getFeatureState(DCS_OLVA_ORU);
  return pair({type: INIT, data: {isOlvaOruEnabled}}, [makeSetUrlEffect(getConfigSavingsIdUrl()), track]);
};

const fail = (state: State, notes: LoginNotes, effects: Effects, env: Env): Update<State> =>
  pair({...state, type: SAVING_FAILED}, [
    showLoading('savingLoading', false, env),
    effects,
    endResumedSignIn(notes, true, env),
  ]);

export const update = makeUpdate<State, Msg>({
  INIT: (state, data) => next({...state, type: INIT, data}),

  START_SAVING_ID_AUTH: (state, notes, env) =>
    state.type === SAVING_LOADING
      ? next(state)
      : pair({type: SAVING_LOADING, data: {...state.data, notes}}, [
          showLoading('savingLoading', true, env),
          makeGetVerifyParamsEffect(msgs.SUCCESS_GET_VERIFY_PARAMS.type, msgs.FAILED_GET_VERIFY_PARAMS.type),
        ]),

  SUCCESS_GET_VERIFY_PARAMS: (state, verifyParams) =>
    pair(
      state,
      makeVisitBankEffect({
        redirectUrl: OLVA_ID_LOGIN_REDIRECT_URL,
        notes: state.data.notes ?? {},
        verifyParams,
        resultMsg: msgs.SAVING_AUTH_PARAMS_RECEIVED.type,
      }),
    ),

  FAILED_GET_VERIFY_PARAMS: (state, _, {id}) =>
    pair(
      state,
      makeDispatchEffect(msgs.SAVING_AUTH_ERROR({reason: INTERNAL_ERROR, notes: state.data.notes ?? {}}), id),
    ),

  SAVING_AUTH_PARAMS_RECEIVED: (state, {returned, visit}, {id}) =>
    pair(
      state,
      makeDispatchEffect(
        returned?.authCode
          ? msgs.SAVING_AUTH_SUCCESS({code: returned.authCode, visit})
          : msgs.SAVING_AUTH_ERROR({reason: returned?.errorDescription, notes: visit.notes}),
        id,
      ),
    ),

  // `ignoreAuth`, because the request must not use the session of a customer who is signed in now.
  SAVING_AUTH_SUCCESS: (state, {code, visit: {nonce, notes}}, env) =>
    pair(
      state,
      publicHttpApi.post({
        path: paths.loginByCode(),
        requestId: env.id,
        data: {
          code,
          nonce,
          promoTermsAccepted: notes.promoTermsAccepted,
          dataShareAccepted: notes.dataShareAccepted,
        },
        ignoreAuth: true,
        schema: OpenedSessionSchema,
        invoker: {moduleId: env.id, resultMsg: msgs.PERFORM_FETCH_FINISH.type},
        extra: notes,
      }),
    ),

  SAVING_AUTH_ERROR: (state, {reason, notes}, env) => {
    if (!reason) return fail(state, notes, none(), env);
    const {source} = notes;
    const failure =
      reason === ACCESS_DENIED
        ? [
            publicSnackbarApi.showSnackbar({text: t('login.refused')}),
            analyticsEffects.trackLoginFailed({source, type: 'olva', failReason: [reason]}),
          ]
        : getLoginFailedEffects({message: reason}, 'olva', source);
    return fail(state, notes, failure, env);
  },

  PERFORM_FETCH_FINISH: (state, answer, env) => {
    const notes = extraOf(answer);
    const result = readAnswer(answer);
    if (!result.ok)
      return pair(
        state,
        makeDispatchEffect(msgs.SAVING_AUTH_FINISH_ERROR({error: result.error, notes}), env.id),
      );
    return pair({...state, type: SAVING_LOADED}, [
      showLoading('savingLoading', false, env),
      getLoggedInEffects(result.success, 'olva', notes, env),
      result.success.hasConfirmedPhone === false
        ? makeDispatchEffect(msgs.NAVIGATE_PHONE_CONFIRMATION(), env.id)
        : endResumedSignIn(notes, false, env),
    ]);
  },

  SAVING_AUTH_FINISH_ERROR: (state, {error, notes}, env) =>
    fail(state, notes, getLoginFailedEffects(error, 'olva', notes.source), env),

  NAVIGATE_PHONE_CONFIRMATION: (state, _, env) =>
    pair(state, [openPhoneConfirmation(), endResumedSignIn({}, false, env)]),
});

export const onDispose = (_state: State, env: Env): Effects => [
  publicHttpApi.abort(env.id),
  showLoading('savingLoading', false, env),
];
