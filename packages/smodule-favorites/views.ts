export type {HeartViewProps} from './src/views/heart-view';
export {HeartView} from './src/views/heart-view';
export {
  toggleFavorite,
  useFavoriteIsLiked,
  useFavoritesState,
  useToggleFavorites,
} from './src/views/hooks';
