export {RecommendationList} from './src/views/recommendation-list';
export type {RecommendationListViewProps} from './src/views/recommendation-list-view';
export {RecommendationListView} from './src/views/recommendation-list-view';
export {
  RecommendationCardSkeleton,
  RecommendationRow,
  RecommendationSkeletonRow,
} from './src/views/recommendation-row';
