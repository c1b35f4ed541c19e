import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {extraOf, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicApiNetInfo} from '@lmco/smodule-net-info';
import {toPopularPhrases, toRealtimeItems} from './answers';
import {searchEventCreator} from './events';
import {popularSuggestionsRequestId, realtimeSuggestionsRequestId} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {recentSearches} from './recent-searches';
import {PopularSuggestionsHttpSchema, RealtimeSuggestionsHttpSchema, realtimeSuggestions} from './server';
import type {State, SuggestionsFlags} from './state';
import {
  makeInitialState,
  makePopularFailedState,
  makePopularLoadingState,
  makePopularReadyState,
  makeRealtimeFailedState,
  makeRealtimeLoadingState,
  makeRealtimeReadyState,
  StateType,
} from './state';

const events = searchEventCreator({
  analyticsClient: {
    trackEvent: (eventName, eventData) => publicAnalyticsApi.trackEvent({eventName, eventData}),
  },
});

type SuggestionsEnv = Env<SuggestionsFlags>;

/** Contains the instance, so that two open searches don't cancel each other's requests. */
const getRequestId = (requestId: string, {id}: SuggestionsEnv) => `${requestId}/${id}`;

const requestPopular = (state: State, env: SuggestionsEnv): Update<State> => {
  const {storeId, sidForSuggestion = storeId} = env.flags;
  const sid = state.popularStoreId ?? sidForSuggestion;
  if (!sid) return next(state);
  return pair(
    makePopularLoadingState(state),
    publicHttpApi.get({
      path: Paths.popularSuggestions({sid}),
      schema: PopularSuggestionsHttpSchema,
      requestId: getRequestId(popularSuggestionsRequestId, env),
      invoker: {moduleId: env.id, resultMsg: msgs.receivePopularSuggestions.type},
    }),
  );
};

const requestRealtime = (state: State, query: string, env: SuggestionsEnv): Update<State> => {
  const requestId = getRequestId(realtimeSuggestionsRequestId, env);
  return pair(makeRealtimeLoadingState({...state, query}), [
    publicHttpApi.abort(requestId),
    publicHttpApi.get({
      path: realtimeSuggestions(query, env.flags),
      schema: RealtimeSuggestionsHttpSchema,
      requestId,
      extra: query,
      invoker: {moduleId: env.id, resultMsg: msgs.receiveRealTimeSuggestions.type},
    }),
  ]);
};

export const init = (env: SuggestionsEnv): Update<State> => {
  const {adsShelfFlags} = env.flags;
  const [state, popular] = requestPopular(makeInitialState({adsShelfFlags, query: ''}), env);
  return pair(state, [
    recentSearches.subscribe({resultMsg: msgs.receiveRecentSearches.type}),
    popular,
    publicApiNetInfo.subscribe(env.id, msgs.internetStatusChanged.type),
  ]);
};

export const onDispose = (_: State, env: SuggestionsEnv): Effects => [
  publicHttpApi.abort(getRequestId(popularSuggestionsRequestId, env)),
  publicHttpApi.abort(getRequestId(realtimeSuggestionsRequestId, env)),
];

export const update = makeUpdate<State, Msg, SuggestionsEnv>({
  // Repeats failed requests when the connection is back.
  internetStatusChanged: (state, {isInternetReachable}, env) => {
    if (!isInternetReachable) return next(state);
    const {popularListState, realtimeSuggestions: realtime, query} = state;
    const [withPopular, popular] =
      popularListState.type === StateType.FAILED ? requestPopular(state, env) : next(state);
    const [withCompletions, completionsRequest] =
      realtime.type === StateType.FAILED ? requestRealtime(withPopular, query, env) : next(withPopular);
    return pair(withCompletions, [popular, completionsRequest]);
  },

  receiveRecentSearches: (state, record) => next({...state, recentSearches: record}),

  requestPopularSuggestions: (state, popularStoreId, env) => requestPopular({...state, popularStoreId}, env),
  receivePopularSuggestions: (state, response) => {
    const answer = readAnswer(response);
    if (!answer.ok) return next(makePopularFailedState(state));
    return next(makePopularReadyState({state, popularSuggestions: toPopularPhrases(answer.success)}));
  },

  requestRealTimeSuggestions: (state, text, env) => {
    const query = text.trim();
    const {type} = state.realtimeSuggestions;
    if (query === state.query && type !== StateType.FAILED) return next(state);
    return query === ''
      ? pair(
          {...state, query, realtimeSuggestions: {type: StateType.INIT, data: []}},
          publicHttpApi.abort(getRequestId(realtimeSuggestionsRequestId, env)),
        )
      : requestRealtime(state, query, env);
  },

  receiveRealTimeSuggestions: (state, response) => {
    const query = extraOf(response);
    // Responses arrive in any order. Only the one for the latest text is used.
    if (query !== state.query) return next(state);
    const answer = readAnswer(response);
    return next(
      answer.ok
        ? makeRealtimeReadyState(state, toRealtimeItems(answer.success, query))
        : makeRealtimeFailedState(state),
    );
  },

  addToRecentSearches: (state, query, {currentTime}) => {
    const text = query.trim();
    return pair(state, text ? recentSearches.add({text, updatedAt: currentTime}) : none());
  },
  tapRemoveRecentRequest: (state, {value}) => pair(state, recentSearches.remove({text: value})),
  tapClearRecentRequests: state => pair(state, [recentSearches.clear(), events.deleteRecentlySearch({})]),
});
