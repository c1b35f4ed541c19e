export {restaurantsEventsCreator} from './src/checkout-event';
export type {DishDTO, MenuBannerDTO, MenuDepartment, RestaurantMainCategory} from './src/menu';
export {
  RestaurantMainCategoriesHttpSchema,
  RestaurantMenuHttpSchema,
  RestaurantsPopularProductsResponseHttpSchema,
} from './src/menu';
export type {RatingViewData, RestaurantRating, RestaurantsRatingMap} from './src/rating';
export {
  getRatingViewData,
  getReviewCountLabel,
  getReviewsLabel,
  MAX_REVIEW_COUNT,
  makeRestaurantsRatingStateFromResponse,
  mapRestaurantRating,
} from './src/rating';
export type {Restaurant} from './src/records';
export {
  isPausedRestaurant,
  makeRestaurantFromStore,
  mapRestaurantDTO,
  mapRestaurantRetailerDTO,
  mapRestaurantScheduleDTO,
} from './src/records';
export type {RestaurantsSelectionItem, RestaurantsSelectionTile} from './src/selections';
export {
  RestaurantSelectionListResponseHttpSchema,
  RestaurantSelectionResponseHttpSchema,
  RestaurantsSelectionItemSchema,
  RestaurantsSelectionListSchema,
  RestaurantsSelectionSchema,
} from './src/selections';
export type {
  RestaurantDTO,
  RestaurantFilterGroup,
  RestaurantFilterItem,
  RestaurantLabel,
  RestaurantLabelGroups,
  RestaurantOrderedDTO,
  RestaurantsListDTO,
  RestaurantsListMeta,
} from './src/server';
export {
  RestaurantDTOSchema,
  RestaurantOrderedResponseSchema,
  RestaurantRatingDTOSchema,
  RestaurantResponseHttpSchema,
  RestaurantScheduleDTOSchema,
  RestaurantsAvailabilityResponseHttpSchema,
  RestaurantsListBarsResponseHttpSchema,
  RestaurantsListDTOSchema,
  RestaurantsListMetaSchema,
  RestaurantsListResponseHttpSchema,
  RestaurantsRatingResponseHttpSchema,
} from './src/server';
export type {DaySchedules, WorkSchedules} from './src/work-schedules';
export {mapRestaurantSchedule, mapWorkSchedules} from './src/work-schedules';
