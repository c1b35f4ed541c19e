export type {RecommendationListProps} from './src/recommendation-list';
export {RecommendationList} from './src/recommendation-list';
