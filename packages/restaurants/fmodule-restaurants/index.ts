export {restaurantListApi} from './src/api';
export {
  moduleDefinitionId,
  RESTAURANTS_LIST,
  RESTAURANTS_LIST_FILTERING_MODAL,
  restaurantsList,
  SELECT_RESTAURANTS_CATEGORIES_MODAL,
  SHELF_FLAGS,
} from './src/ids';
export {
  analyticsStoreParamsMapper,
  getAvailableTabs,
  makeRestaurantOrderedClickedAnalyticEffect,
  makeShopRenderedAnalyticEffect,
  makeShopSelectedAnalyticEffect,
  mapRestaurantsToAvailableStores,
} from './src/list/analytics';
export {
  DEFAULT_META,
  DEFAULT_PER_PAGE,
  INITIAL_SHELF_RESTAURANTS,
  MARKDOWN_REGEX,
} from './src/list/constants';
export {checkIsTtlPass} from './src/list/freshness';
export type {RestaurantChoice} from './src/list/messages';
export {
  EMsgType,
  makeAddSubscriberMsg,
  makeRemoveSubscriberMsg,
  makeSelectRestaurant,
  refresh,
} from './src/list/messages';
export {
  hasPickupCart,
  makeOpenRestaurantEffect,
  makeShowPausedEffect,
  showNotRefreshed,
} from './src/list/openers';
export type {FetchOptions} from './src/list/paginator';
export {makeLoadListEffect, makeRestaurantsPaginator} from './src/list/paginator';
export type {RestaurantListItem} from './src/list/rows';
export {
  getNotRenderedSelectionListItems,
  mapToRestaurantListItem,
  restaurantsListKeyExtractor,
  SectionRestaurantsListType,
} from './src/list/rows';
export {
  getFirstPageMeta,
  getRestaurantIds,
  removeRestaurantsDuplicates,
  restaurantsListSelector,
} from './src/list/selectors';
export type {ListPagination} from './src/list/state';
export {ERatingType, ERestaurantsOrderedType, ERestaurantsSelections, EState} from './src/list/state';
