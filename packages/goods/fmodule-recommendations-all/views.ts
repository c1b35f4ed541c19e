export {RecommendationList} from './src/views/recommendation-list';
export {RecommendationListView} from './src/views/recommendation-list-view';
export {
  RecommendationCardSkeleton,
  RecommendationSkeletonRow,
} from './src/views/recommendation-row';
