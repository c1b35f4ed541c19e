export {
  deprecatedPublicApiRecommendations,
  publicApiBlockRecommendations,
  spawnRecommendationModule,
} from './src/api';
export type {RecsBlocksFlags} from './src/ids';
export {definitionId, RecommendationsBlockPlace, recommendationBlocks} from './src/ids';
export type {MorePress} from './src/messages';
export {
  addSubscriber,
  makeMorePressMessage,
  makeViewBlockRecsMessage,
  msgs as recommendationBlocksMsgs,
  refreshBlocksRecommendations,
} from './src/messages';
export type {RecommendationBlock, State as RecommendationBlocksState} from './src/state';
export {EBlocksState, getBlocks} from './src/state';
