import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, pair} from '@lmco/core-runtime';
import {makeOpenUrlEffect} from '@lmco/effects-device';
import {EventType, getSelectedCompanyIdFromEnv, publicB2BCoreApi} from '@lmco/smodule-b2b-core';
import {extraOf, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {buildTypedString} from '@lmco/utils-b2b';
import {instanceModuleId, moduleId} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {managerPath, PersonalManagerHttpSchema} from './server';
import type {State} from './state';

export const FETCH_MANAGER_REQUEST_ID = buildTypedString(moduleId)('FETCH_MANAGER_REQUEST_ID');

const load = (env: Env, known?: State['data']): Update<State> => {
  const companyId = getSelectedCompanyIdFromEnv(env);
  if (companyId === null) return next({companyId});
  return pair(
    known ? {companyId, data: known} : {companyId},
    publicHttpApi.get({
      path: managerPath(companyId),
      schema: PersonalManagerHttpSchema,
      requestId: FETCH_MANAGER_REQUEST_ID,
      replacesPrevious: true,
      extra: {companyId},
      invoker: {moduleId: instanceModuleId, resultMsg: msgs.receivePersonalManager.type},
    }),
  );
};

export const init = (env: Env): Update<State> => {
  const [state, effects] = load(env);
  return pair(state, [
    makeWhileAliveEffect(
      publicB2BCoreApi.subscribe(EventType.COMPANY_CHANGED, instanceModuleId, msgs.updateDataSignal.type),
      publicB2BCoreApi.unsubscribe(EventType.COMPANY_CHANGED, instanceModuleId),
    ),
    effects,
  ]);
};

// `COMPANY_CHANGED` comes again when the order has the new payer. That needs no second request.
const loadIfNeeded = (state: State, env: Env): Update<State> =>
  getSelectedCompanyIdFromEnv(env) === state.companyId && !state.hasFailed ? next(state) : load(env);

export const update = makeUpdate<State, Msg>({
  updateDataSignal: (state, _, env) => loadIfNeeded(state, env),
  // The known manager stays visible until the response arrives.
  reloadManager: (state, _, env) =>
    state.data && getSelectedCompanyIdFromEnv(env) === state.companyId
      ? load(env, state.data)
      : loadIfNeeded(state, env),

  receivePersonalManager: (state, answer) => {
    const {companyId} = extraOf(answer);
    const read = readAnswer(answer);
    if (companyId !== state.companyId) return next(state);
    // After a failure the profile shows no manager, and asks again when the customer returns to it.
    if (read.ok) return next({companyId, data: {manager: read.success.data ?? undefined}});
    return next({...state, hasFailed: true});
  },

  selectContactOption: (state, option) => {
    const manager = state.data?.manager;
    if (!manager) return next(state);
    return pair(
      state,
      makeOpenUrlEffect(option === 'email' ? `mailto:${manager.email}` : `tel:${manager.phone}`),
    );
  },
});
