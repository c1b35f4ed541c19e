export {FavoriteToggleButton} from './src/views/favorite-toggle-button';
export type {HeartViewProps} from './src/views/heart-view';
export {HeartView} from './src/views/heart-view';
export {
  dispatchToFavorites,
  toggleFavorite,
  useFavoriteIsLiked,
  useFavoritesState,
  useToggleFavoriteBySku,
  useToggleFavorites,
} from './src/views/hooks';
