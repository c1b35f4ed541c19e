/*
 * Loads a company's branches and handles the messages of both screens. The first load, a retry and
 * a refresh all go through `load`, and the answer comes back as RECEIVE_STATUSES, which stores the
 * branches and passes them on to the company's module. A retry drops the data and starts from
 * LOADING, while a refresh keeps it on screen.
 */
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {makeOpenUrlEffect} from '@lmco/effects-device';
import {publicEdmApi} from '@lmco/smodule-b2b-company-edm';
import {getSelectedCompanyFromEnv} from '@lmco/smodule-b2b-core';
import {B2B_DISABLE_DOCUMENTS, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {handleGoBack, makeNavigateEffect, makePopEffect} from '@lmco/smodule-navigation';
import {EDM_CONNECT_SCREENS} from '../connect/ids';
import type {Flags} from './ids';
import {EDM_STATUSES_SCREENS, FETCH_EDM_STATUSES_REQUEST_ID, SCREENS_FROM_MORE_INFO_TO_ROOT} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {RoutesAnswer} from './server';
import {RoutesResultSchema} from './server';
import type {State} from './state';
import {makeLoading, makeLoadingError, makeReady, makeRefreshing, mapBranches} from './state';

type StatusesEnv = Env<Flags | undefined>;

/**
 * Flags given on opening win over the chosen company. The result is null if there are no flags and
 * the chosen company has no id or INN.
 */
const getCompany = (env: StatusesEnv): Flags | null => {
  const {id, inn} = getSelectedCompanyFromEnv(env) ?? {};
  return env.flags ?? (id !== undefined && inn !== undefined ? {companyId: id, inn} : null);
};

/**
 * Keeps the state it is given while the request runs, so the caller decides what is shown
 * meanwhile. Without a company no request is sent.
 */
const load = (state: State, env: StatusesEnv): Update<State> => {
  const company = getCompany(env);
  return company
    ? pair(
        state,
        publicHttpApi.get({
          path: Paths.b2b.edm.Statuses(company.companyId),
          schema: RoutesResultSchema,
          requestId: FETCH_EDM_STATUSES_REQUEST_ID,
          replacesPrevious: true,
          invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_STATUSES.type},
        }),
      )
    : next(makeLoadingError());
};

/**
 * Serves both a first connection and an added operator. The branch is passed on only from its own
 * screen: `openBranch` survives refreshes, so it alone doesn't prove that the screen is open, and
 * the route name is checked too.
 */
const connect = (state: State, _: unknown, env: StatusesEnv): Update<State> => {
  const company = getCompany(env);
  const isBranchOpen = env.currentRoute?.name === EDM_STATUSES_SCREENS.MORE_INFO;
  const branch = (isBranchOpen && state.data?.openBranch) || undefined;
  return pair(
    state,
    company
      ? makeNavigateEffect({
          name: EDM_CONNECT_SCREENS.CONNECT_EDM,
          params: {flags: {...company, ...(branch && {branch})}},
        })
      : none(),
  );
};

/**
 * Passes the branches to the module `b2b-company-edm`: the company's profile shows whether one is connected.
 */
const updateCompanyBranches = (branches: RoutesAnswer['branches'], env: StatusesEnv): Effects => {
  const company = getCompany(env);
  // Works on the server's branches, whose states are still lower-case. An explicit `connected`
  // wins: false with the state `connected` gives false, while null or a missing value with that
  // state gives true.
  return company
    ? publicEdmApi.updateBranches({
        companyId: company.companyId,
        branches: branches.map(({kpp, state, connected}) => ({
          kpp,
          connected: connected ?? state === 'connected',
        })),
      })
    : none();
};

export const init = (env: StatusesEnv): Update<State> => load(makeLoading(), env);

export const update = makeUpdate<State, Msg, StatusesEnv>({
  RECEIVE_STATUSES: (state, answer, env) => {
    const read = readAnswer(answer);
    // If the refresh fails, the previous branches stay.
    if (!read.ok) return next(state.data ? makeReady(state.data) : makeLoadingError());
    const {branches} = read.success;
    // The flag switches documents off, so it is negated when stored.
    const [{enabled: isDisabled}] = publicFeatureFlagsApi.getFeatureState(B2B_DISABLE_DOCUMENTS);
    // The open branch is carried over, because a refresh can finish while its screen is open and
    // that screen finds its data by this key.
    return pair(
      makeReady({
        branches: mapBranches(branches),
        isDocumentsEnabled: !isDisabled,
        supportEmail: env.config.B2B_SUPPORT_EMAIL,
        openBranch: state.data?.openBranch ?? null,
      }),
      updateCompanyBranches(branches, env),
    );
  },
  RELOAD_STATUSES: (_, __, env) => load(makeLoading(), env),
  // Only READY can refresh. In LOADING and REFRESHING a load has already been started, so the
  // message sent on a screen's first focus doesn't start a second one.
  REFRESH_STATUSES: (state, _, env) =>
    state.type === 'READY' ? load(makeRefreshing(state.data), env) : next(state),

  // The key is stored along with the navigation, because the opened screen looks its branch up by
  // it.
  OPEN_MORE_INFO: (state, openBranch, env) =>
    state.data
      ? pair(
          {...state, data: {...state.data, openBranch}},
          makeNavigateEffect({name: EDM_STATUSES_SCREENS.MORE_INFO, params: {instanceID: env.id}}),
        )
      : next(state),
  CLOSE_MORE_INFO: handleGoBack,

  OPEN_CONNECT_EDM: connect,
  ADD_EDM_OPERATOR: connect,
  OPEN_SUPPORT_EMAIL: state =>
    pair(state, state.data ? makeOpenUrlEffect(`mailto:${state.data.supportEmail}`) : none()),
  openAccount: (state, {link}) => pair(state, makeOpenUrlEffect(link)),

  CLOSE_EDM_STATUSES: (state, _, {currentRoute}) =>
    currentRoute?.name === EDM_STATUSES_SCREENS.MORE_INFO
      ? pair(state, makePopEffect(SCREENS_FROM_MORE_INFO_TO_ROOT))
      : handleGoBack(state),
});
