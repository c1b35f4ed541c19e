export {publicApiAllRecommendations, spawnRecommendationAllModule} from './src/api';
export type {RecsAllFlags} from './src/ids';
export {ALL_RECOMMENDATIONS, definitionId, recommendationsAll, SIMILAR_LIST} from './src/ids';
export type {Msg as RecommendationsAllMsg, PressedRecommendation, SeenRecommendations} from './src/messages';
export {msgs as recommendationsAllMsgs} from './src/messages';
export type {RecommendationProduct, State as RecommendationsAllState} from './src/state';
