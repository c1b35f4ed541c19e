export {RTEProductFavoriteButton} from './src/views/favorite-button';
export {
  RestaurantHeaderControls,
  RestaurantSolidHeaderControls,
  SolidHeaderTitle,
} from './src/views/header/header-controls';
export {
  RestaurantHeaderInfo,
  RestaurantHeaderInfoWithScheduleStatus,
  RestaurantHeaderInfoWrapper,
} from './src/views/header/header-info';
export {RestaurantHeaderBackground} from './src/views/header/restaurant-cover';
export {HEADER_HEIGHT, RESTAURANT_PRODUCT_CARD_HEIGHT} from './src/views/measures';
export {ProductsListActionsProvider, useProductsListActionsContext} from './src/views/menu/actions-context';
export {RestaurantProductCard} from './src/views/menu/dish-card';
export {ProductsListProvider, useProductsListContext} from './src/views/menu/list-context';
export {ProductsList} from './src/views/menu/products-list';
export {RestaurantSingleCategorySelect} from './src/views/modals/category-select';
export {RestaurantLegalInfo} from './src/views/modals/legal-info';
export {RestaurantScreenWrapperSkeleton} from './src/views/skeletons';
