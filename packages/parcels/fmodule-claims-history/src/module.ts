import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, pair} from '@lmco/core-runtime';
import {publicAuthApi} from '@lmco/smodule-auth';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {getNewState, NO_CLAIMS, SCREEN_PAGE_SIZE, WIDGET_PAGE_SIZE} from './claims-list';
import type {ClaimsHistoryFlags} from './ids';
import {ClaimsHistoryModel} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {ClaimsHttpSchema, claimsPath} from './server';
import type {ClaimsHistoryState} from './state';

type HistoryEnv = Pick<Env<ClaimsHistoryFlags | undefined>, 'id' | 'flags' | 'isAuthorized'>;

const isWidget = ({flags}: HistoryEnv): boolean => flags?.isWidget === true;
const getPageSize = (env: HistoryEnv): number => (isWidget(env) ? WIDGET_PAGE_SIZE : SCREEN_PAGE_SIZE);

const load = (state: ClaimsHistoryState, env: HistoryEnv): Update<ClaimsHistoryState> =>
  pair(
    {...state, load: 'loading'},
    publicHttpApi.get({
      path: claimsPath(getPageSize(env), state.nextPageToken),
      schema: ClaimsHttpSchema,
      replacesPrevious: true,
      invoker: {moduleId: env.id, resultMsg: msgs.pageReceived.type},
    }),
  );

/** Loads the first page. Guests have no claims, so nothing is loaded for them. */
const loadFirstPage = (env: HistoryEnv): Update<ClaimsHistoryState> =>
  env.isAuthorized ? load({...NO_CLAIMS, load: 'loading'}, env) : next({...NO_CLAIMS, load: 'loaded'});

export const init = (env: HistoryEnv): Update<ClaimsHistoryState> => {
  const [state, effects] = loadFirstPage(env);
  return pair(state, [
    effects,
    makeWhileAliveEffect(
      publicAuthApi.subscribe(env.id, msgs.authChanged.type),
      publicAuthApi.unsubscribe(env.id),
    ),
  ]);
};

export const update = makeUpdate<ClaimsHistoryState, Msg, HistoryEnv>({
  loadMore: (state, _, env) =>
    state.load === 'loading' || state.stateType === 'Full' ? next(state) : load(state, env),
  pageReceived: (state, answer, env) => {
    // The response is for a customer who has signed out since.
    if (!env.isAuthorized) return next(state);
    const read = readAnswer(answer);
    return next(
      read.ok
        ? {...getNewState(state, read.success, isWidget(env)), load: 'loaded'}
        : {...state, load: 'failed'},
    );
  },
  refresh: (state, _, env) =>
    state.load !== 'loaded' || !env.isAuthorized
      ? next(state)
      : pair(
          state,
          publicHttpApi.get({
            // Reload as many claims as the customer already sees.
            path: claimsPath(Math.max(getPageSize(env), state.claims.length)),
            schema: ClaimsHttpSchema,
            replacesPrevious: true,
            invoker: {moduleId: env.id, resultMsg: msgs.refreshed.type},
          }),
        ),
  refreshed: (state, answer, env) => {
    const read = readAnswer(answer);
    // If the next page is loading, it will be appended to the old list, so the list must not change.
    return next(
      read.ok && state.load === 'loaded' && env.isAuthorized
        ? {...getNewState(NO_CLAIMS, read.success, isWidget(env)), load: 'loaded'}
        : state,
    );
  },
  // The next customer must not see the claims of the previous one.
  authChanged: (_, __, env) => loadFirstPage(env),
});

export const moduleDefinition = ClaimsHistoryModel.define({init, update});
