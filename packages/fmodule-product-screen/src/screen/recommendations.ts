import type {SpawnAnswer, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, next, pair} from '@lmco/core-runtime';
import {publicApiAllRecommendations} from '@lmco/fmodule-recommendations-all';
import type {State} from './state';
import {StateType} from './state';
import {
  setRecBlockViewed,
  updateAllRecommendationsState,
  updateBlockRecommendationsInstanceID,
} from './updates';

const getListId = (state: State): string | undefined =>
  state.type === StateType.LOADED ? state.data.allRecommendationsInstanceID : undefined;

const handleViewRecommendations = (state: State, viewed: unknown): Update<State> => {
  const listId = getListId(state);
  return listId ? pair(state, publicApiAllRecommendations.viewItemChange(listId, viewed)) : next(state);
};

/** The analytics hear of the block once, however often the page begins anew. */
const handleRecBlockViewed = (state: State): Update<State> => {
  const listId = getListId(state);
  return state.type === StateType.LOADED && listId && !state.data.recBlockViewed
    ? pair(setRecBlockViewed(state.data), publicApiAllRecommendations.viewBlockRecs(listId))
    : next(state);
};

/** The instance ends with the page, like all that runs beside it. */
const handleBlockRecommendationsSpawned = (state: State, answer: SpawnAnswer): Update<State> => {
  if (!answer.ok) return next(state);
  const {instanceId} = answer;
  return state.type === StateType.LOADED
    ? next(updateBlockRecommendationsInstanceID(state.data, instanceId))
    : // The page began anew meanwhile, and will start another.
      pair(state, makeDisposeEffect({instanceModuleId: instanceId}));
};

const handleAllRecommendationsLoaded = (state: State, loadState: unknown): Update<State> =>
  next(state.type === StateType.LOADED ? updateAllRecommendationsState(state.data, loadState) : state);

/** Similar goods, which run by themselves. */
export const recommendationHandlers = {
  onViewRecommendation: handleViewRecommendations,
  onHandleRecBlockViewed: handleRecBlockViewed,
  blockRecommendationsSpawned: handleBlockRecommendationsSpawned,
  RECOMMENDATIONS_LOADED: handleAllRecommendationsLoaded,
};
