import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {publicAuthApi} from '@lmco/smodule-auth';
import {
  instanceModuleId as b2bCoreId,
  EventType,
  getUserHasCompaniesFromEnv,
  publicB2BCoreApi,
  SelectScenarioSource,
} from '@lmco/smodule-b2b-core';
import {endpoint, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect, makeNavigateEffect, storeScreenName} from '@lmco/smodule-navigation';
import {publicPopUpsApi} from '@lmco/smodule-unasked-windows';
import {UserStateHttpSchema} from '@lmco/utils-b2b';
import {B2B_ONBOARDING_SCREENS, instanceModuleId} from './ids';
import type {Msg, Source} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {idle, modalWillNotBeShown} from './state';

const {MAIN} = B2B_ONBOARDING_SCREENS;

const getFetchingUserStatePair = (source: Source): Update<State> =>
  pair(
    {type: 'LOADING_USER_STATE', data: {source}},
    publicHttpApi.get({
      path: Paths.B2BB2CUserState(),
      schema: UserStateHttpSchema,
      replacesPrevious: true,
      isLowPriority: true,
      invoker: {moduleId: instanceModuleId, resultMsg: msgs.receiveUserState.type},
    }),
  );

/** Asks the server only if the customer is signed in and has no company. */
const loadUserStateIfNeeded = (source: Source, env: Env): Update<State> => {
  if (!env.isAuthorized) return next(idle(source));
  const companies = env.state.get(b2bCoreId)?.companiesStateType;
  if (companies !== 'READY' && companies !== 'REFRESHING')
    return next({type: 'LOADING_COMPANIES', data: {source}});
  return getUserHasCompaniesFromEnv(env) ? next(modalWillNotBeShown) : getFetchingUserStatePair(source);
};

const requestPopUp = (): Effects =>
  publicPopUpsApi.requestPopUp({
    window: 'business',
    pages: [storeScreenName],
    screen: MAIN,
    invoker: {moduleId: instanceModuleId, resultMsg: msgs.popUpAllowed.type},
  });

const close = (): Effects => makeCloseScreenEffect(MAIN);

export const init = (): Update<State> =>
  pair(idle(), [
    publicAuthApi.subscribe(instanceModuleId, msgs.authorizationStateChanged.type),
    publicB2BCoreApi.subscribe(EventType.COMPANY_LOADED, instanceModuleId, msgs.companiesLoaded.type),
  ]);

export const update = makeUpdate<State, Msg>({
  tryShowModal: (state, source, env) => {
    // The bottom sheet may still be waiting for its turn.
    if (state.type === 'DUE') return pair(state, requestPopUp());
    return state.type === 'IDLE' ? loadUserStateIfNeeded(source, env) : next(state);
  },

  authorizationStateChanged: (state, isAuthorized, env) => {
    const source = state.data?.source ?? 'main';
    return isAuthorized && state.type === 'IDLE' && state.data.source
      ? loadUserStateIfNeeded(source, env)
      : next(idle(source));
  },

  companiesLoaded: (state, _, env) =>
    state.type === 'LOADING_COMPANIES' ? loadUserStateIfNeeded(state.data.source, env) : next(state),

  receiveUserState: (state, received) => {
    if (state.type !== 'LOADING_USER_STATE') return next(state);
    const answer = readAnswer(received);
    if (!answer.ok) return next(idle(state.data.source));
    const {show, texts} = answer.success.companyBanner;
    return show
      ? pair({type: 'DUE', data: {...state.data, texts: texts ?? []}}, requestPopUp())
      : next(modalWillNotBeShown);
  },

  popUpAllowed: (state, _, env) => {
    const isDue = state.type === 'DUE' && env.isAuthorized && !getUserHasCompaniesFromEnv(env);
    return isDue
      ? pair({...state, type: 'MODAL_SHOWN'}, [
          makeNavigateEffect({name: MAIN}),
          publicHttpApi.post({path: endpoint`b2b/user_state/shown`}),
        ])
      : pair(state, publicPopUpsApi.cancelPopUp('business'));
  },

  addCompanyPressed: () =>
    pair(modalWillNotBeShown, [close(), publicB2BCoreApi.tapAddCompany(SelectScenarioSource.MAIN_PAGE)]),
  forMyselfPressed: () =>
    pair(modalWillNotBeShown, [close(), publicHttpApi.post({path: endpoint`b2b/user_state/refused`})]),
  tapGoBack: () => pair(modalWillNotBeShown, close()),
});
