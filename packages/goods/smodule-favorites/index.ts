export {
  cartEffectMsgs,
  getFavoritesFromEnv,
  hasUnsentLikes,
  makeFavorites,
  makeShowErrorNotificationEffect,
  publicFavoritesApi,
  spawnFavorites,
} from './src/api';
export {
  DEBOUNCE_DELAY,
  DEFAULT_SHOW_CHIPS_COUNT,
  definitionId,
  EFavoritesState,
  ETabs,
  FAVORITE_SHARED_WISHLIST_MODAL,
  FAVORITE_WISHLIST_MODAL,
  ITEMS_PER_PAGE,
  instanceModuleId,
  moduleId,
  uniqId,
} from './src/ids';
export type {FavoritesLineItem, FavoritesTab, GroupedItems} from './src/lists';
export {
  convertProductsToLineItems,
  flatItems,
  getPagesRequestId,
  getValueByTab,
  groupItemsByStock,
  LIKED_PRODUCTS_LOADED,
  makeGetLikedItemsHttpEffect,
  makeGetPurchasedItemsHttpEffect,
  makeGetWishListItemsHttpEffect,
  PURCHASED_PRODUCTS_LOADED,
  WISH_LIST_LOADED,
} from './src/lists';
export {msgs as favoritesMsgs} from './src/messages';
export {createFavoritesContainer} from './src/model/container';
export type {Favorite} from './src/model/repository';
export {createFavoritesHandler, createFavoritesRepository} from './src/model/repository';
export type {
  FavoritesAvailableRetailer,
  ItemsResponse,
  SharedWishlistPage,
  WishListItemsResponse,
} from './src/server';
export {
  FavoritesAppearanceSchema,
  FavoritesAvailableRetailerSchema,
  FavoritesLineItemDTOSchema,
  FavoritesProductSchema,
  FavoritesProductVertical,
  ItemsResponseSchema,
  SharedWishlistResponseHttpSchema,
  WishListItemsResponseSchema,
} from './src/server';
export type {SharedWishlist} from './src/shared-wishlist';
export type {ListMembership, Wishlist} from './src/state';
