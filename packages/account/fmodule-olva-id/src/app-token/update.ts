import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicAuthApi} from '@lmco/smodule-auth';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicApiUserInfo} from '@lmco/smodule-user-info';
import {
  makeCheckAppTokenEffect,
  makeDeleteAppTokenEffect,
  makeGetVerifyParamsEffect,
  makeVisitBankEffect,
} from '../client/effects';
import {OLVA_ID_LOGIN_REDIRECT_URL} from '../client/returns';
import {getLoggedInEffects} from '../login/effects';
import {OpenedSessionSchema, paths} from '../server';
import type {Msg, State} from './messages';
import {makeCheckedState, makeInitState, makeUpdateAuthorization, msgs} from './messages';

export const init = (env: Env): Update<State> =>
  pair(makeUpdateAuthorization(makeInitState(), env.isAuthorized), [
    publicAuthApi.subscribe(env.id, msgs.updateAuthorization.type),
    publicApiUserInfo.subscribe({
      type: 'loadedSuccess',
      moduleId: env.id,
      resultMsg: msgs.userInfoUpdated.type,
    }),
    makeCheckAppTokenEffect({resultMsg: msgs.checkAppTokenResultReceived.type}),
  ]);

// The customer hasn't requested this sign-in, so errors aren't shown, and a signed-in customer is never
// replaced.
export const update = makeUpdate<State, Msg>({
  checkAppTokenResultReceived: (state, appToken, env) =>
    pair(
      makeCheckedState(state),
      appToken && !env.isAuthorized
        ? makeGetVerifyParamsEffect(msgs.successGetVerifyParams.type, '')
        : none(),
    ),

  successGetVerifyParams: (state, verifyParams) =>
    pair(
      state,
      makeVisitBankEffect({
        redirectUrl: OLVA_ID_LOGIN_REDIRECT_URL,
        notes: {},
        verifyParams,
        resultMsg: msgs.savingAuthParamsReceived.type,
      }),
    ),

  savingAuthParamsReceived: (state, {returned, visit}, env) =>
    returned?.authCode && !env.isAuthorized
      ? pair(
          state,
          publicHttpApi.post({
            path: paths.loginByCode(),
            data: {code: returned.authCode, nonce: visit.nonce},
            ignoreAuth: true,
            schema: OpenedSessionSchema,
            invoker: {moduleId: env.id, resultMsg: msgs.sessionReceived.type},
          }),
        )
      : next(state),

  sessionReceived: (state, answer, env) => {
    const result = readAnswer(answer);
    return result.ok && !env.isAuthorized
      ? pair(state, getLoggedInEffects(result.success, 'olva', {}, env))
      : next(state);
  },

  // Forget the token after a sign-out. Otherwise the next start would sign the customer in again.
  updateAuthorization: (state, isAuthorized) =>
    pair(
      makeUpdateAuthorization(state, isAuthorized),
      state.data.isAuthorized && !isAuthorized ? makeDeleteAppTokenEffect() : none(),
    ),

  userInfoUpdated: state => next(makeUpdateAuthorization(state, true)),
});
