import type {Effects, Env, SpawnAnswer, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, next, pair} from '@lmco/core-runtime';
import {publicApiBlockRecommendations, RecommendationsBlockPlace} from '@lmco/fmodule-recommendations';
import type {RecommendationsAllState, SeenRecommendations} from '@lmco/fmodule-recommendations-all';
import {publicApiAllRecommendations, SIMILAR_LIST} from '@lmco/fmodule-recommendations-all';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {Product} from '@lmco/smodule-products';
import {RecommendationsPlace} from '@lmco/smodule-recommendations';
import type {Flags} from './ids';
import {msgs} from './messages';
import type {State} from './state';
import {StateType} from './state';
import {
  setRecBlockViewed,
  updateAllRecommendationsInstanceID,
  updateAllRecommendationsState,
  updateBlockRecommendationsInstanceID,
} from './updates';

type ScreenEnv = Env<Flags>;

/**
 * Starts the products that go with this one, and the similar ones. They load after the product, which never
 * waits for them.
 */
export const startRecommendations = ({storeId, sku}: Product): Effects => [
  publicApiBlockRecommendations.spawnBlockRecommendationsEffect(
    {place: RecommendationsBlockPlace.ProductCard, storeId, skus: sku},
    msgs.blockRecommendationsSpawned.type,
  ),
  publicApiAllRecommendations.spawnRecommendations(
    {place: RecommendationsPlace.Substitute, storeId, sku, isFromSeeAllPage: false},
    msgs.allRecommendationsSpawned.type,
  ),
];

const getSimilarListId = (state: State): string | undefined =>
  state.type === StateType.LOADED ? state.data.allRecommendationsInstanceID : undefined;

/** Passes a message to the list of similar products, which handles most of them itself. */
const forwardToSimilarList =
  <Data>(makeEffects: (listId: string, data: Data) => Effects) =>
  (state: State, data: Data): Update<State> => {
    const listId = getSimilarListId(state);
    return listId ? pair(state, makeEffects(listId, data)) : next(state);
  };

/** The block is reported to analytics only once, even if the screen is reloaded. */
const handleRecBlockViewed = (state: State): Update<State> => {
  const listId = getSimilarListId(state);
  return state.type === StateType.LOADED && listId && !state.data.recBlockViewed
    ? pair(setRecBlockViewed(state.data), publicApiAllRecommendations.viewBlockRecs(listId))
    : next(state);
};

/** The screen was reloaded meanwhile and will start another instance. */
const disposeUnusedInstance = (state: State, instanceModuleId: string): Update<State> =>
  pair(state, makeDisposeEffect({instanceModuleId}));

/** The instance is disposed of with the screen, like all its additional modules. */
const handleBlockRecommendationsSpawned = (state: State, answer: SpawnAnswer): Update<State> => {
  if (!answer.ok) return next(state);
  const {instanceId} = answer;
  return state.type === StateType.LOADED && !state.data.blockRecommendationsInstanceID
    ? next(updateBlockRecommendationsInstanceID(state.data, instanceId))
    : disposeUnusedInstance(state, instanceId);
};

const handleAllRecommendationsSpawned = (
  state: State,
  answer: SpawnAnswer,
  {id}: ScreenEnv,
): Update<State> => {
  if (!answer.ok) return next(state);
  const {instanceId} = answer;
  return state.type === StateType.LOADED && !state.data.allRecommendationsInstanceID
    ? pair(
        updateAllRecommendationsInstanceID(state.data, instanceId),
        publicApiAllRecommendations.subscribeToLoadState(id, msgs.RECOMMENDATIONS_LOADED.type, instanceId),
      )
    : disposeUnusedInstance(state, instanceId);
};

const handleAllRecommendationsLoaded = (state: State, loadState: RecommendationsAllState): Update<State> =>
  next(state.type === StateType.LOADED ? updateAllRecommendationsState(state.data, loadState) : state);

const openSimilar = (state: State, _: undefined, {flags}: ScreenEnv): Update<State> => {
  if (state.type !== StateType.LOADED) return next(state);
  const {storeId, sku} = state.data.product;
  const source = flags.params.analyticsParams?.source;
  return pair(
    state,
    makeNavigateEffect({name: SIMILAR_LIST, params: {storeId, sku, analyticParams: {source}}}),
  );
};

/** Handlers for complementary and similar products, which have their own module instances. */
export const recommendationHandlers = {
  onAddRecommendationPress: forwardToSimilarList(publicApiAllRecommendations.addRecommendation),
  onRemoveRecommendationPress: forwardToSimilarList(publicApiAllRecommendations.removeRecommendation),
  onOpenRecommendationPress: forwardToSimilarList(publicApiAllRecommendations.openRecommendation),
  onViewRecommendation: forwardToSimilarList<SeenRecommendations>(publicApiAllRecommendations.viewItemChange),
  onHandleRecBlockViewed: handleRecBlockViewed,
  blockRecommendationsSpawned: handleBlockRecommendationsSpawned,
  allRecommendationsSpawned: handleAllRecommendationsSpawned,
  RECOMMENDATIONS_LOADED: handleAllRecommendationsLoaded,
  similarPressed: openSimilar,
};
