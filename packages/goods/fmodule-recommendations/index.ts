export {
  deprecatedPublicApiRecommendations,
  publicApiBlockRecommendations,
  spawnRecommendationModule,
} from './src/api';
export type {RecsBlocksFlags} from './src/ids';
export {definitionId, RecommendationsBlockPlace, recommendationBlocks} from './src/ids';
export {
  addSubscriber,
  makeMorePressMessage,
  makeViewBlockRecsMessage,
  refreshBlocksRecommendations,
} from './src/messages';
export type {RecommendationBlock, State as RecommendationBlocksState} from './src/state';
export {EBlocksState, getBlocks} from './src/state';
