export {publicApiAllRecommendations, spawnRecommendationAllModule} from './src/api';
export {ALL_RECOMMENDATIONS, definitionId, recommendationsAll, SIMILAR_LIST} from './src/ids';
export type {Msg as RecommendationsAllMsg, PressedRecommendation, SeenRecommendations} from './src/messages';
export type {State as RecommendationsAllState} from './src/state';
