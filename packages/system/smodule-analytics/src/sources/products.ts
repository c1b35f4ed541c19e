// Names that events use for where an action happened and of what kind it was. Never change a value after
// events were sent with it, because reports over years are grouped by it.

type ValueOf<Table> = Table[keyof Table];

export const EProductSource = {
  ALternativePricesBlock: 'alternative_prices_block',
  ChangeInCartModal: 'change_in_cart_modal',
  FavouritesBought: 'favourites_bought',
  FavouritesBoughtMoreOffers: 'favourites_bought_more_offers',
  FavouritesLiked: 'favourites_liked',
  FavouritesLikedMoreOffers: 'favourites_liked_more_offers',
  FavouritesWishlist: 'favourites_wishlist',
  FavouritesWishlistMoreOffers: 'favourites_wishlist_more_offers',
  PreassembledBasket: 'preassembled_basket',
  RecommendationsCart: 'recommendations_cart',
  RecommendationsSearch: 'recommendations_search',
  RepeatOrderScreen: 'repeat_order_screen',
  SearchMultiretail: 'search_multiretail',
  SharedCart: 'shared_cart',
} as const;
export type EProductSource = ValueOf<typeof EProductSource>;

/** The sources of products that older features use. */
export const ProductActionSource = {
  additionalOrderFromStore: 'additional_order_from_store',
  cart: 'cart',
  category: 'category',
  CollectionShelf: 'collection_shelf',
  deeplink: 'deeplink',
  favouritesBought: 'favourites_bought',
  favouritesBoughtMoreOffers: 'favourites_bought_more_offers',
  favouritesLiked: 'favourites_liked',
  favouritesLikedMoreOffers: 'favourites_liked_more_offers',
  favouritesList: 'favourites_list',
  favouritesWishlist: 'favourites_wishlist',
  favouritesWishlistMoreOffers: 'favourites_wishlist_more_offers',
  flatCatalogue: 'flat_catalogue',
  historyOrders: 'history_orders',
  mainRetailerPageActiveOrderBanner: 'main_retailer_page_active_order_banner',
  PromoProductShelf: 'promo_product_shelf',
  PromoProductShelfGoalsModal: 'promo_product_shelf_goals_modal',
  PromoProductShelfRetailers: 'promo_product_shelf_retailers',
} as const;
export type ProductActionSource = ValueOf<typeof ProductActionSource>;

export const EAdsShelfSource = {
  Cart: 'shopping_bag',
  Catalog: 'catalog',
  Main: 'main',
  Order: 'order',
  Search: 'search',
  SearchMultiretail: 'search_multiretail',
  Suggest: 'suggest',
} as const;
export type EAdsShelfSource = ValueOf<typeof EAdsShelfSource>;

/** The screen with all products of an ads shelf. */
export const EAdsShelfAllSource = {
  CartAll: 'shopping_bag_all',
  CatalogAll: 'catalog_all',
  MainAll: 'main_all',
  OrderAll: 'order_all',
  SearchAll: 'search_all',
  SearchMultiretailAll: 'search_multiretail_all',
  SuggestAll: 'suggest_all',
} as const;
export type EAdsShelfAllSource = ValueOf<typeof EAdsShelfAllSource>;

export const ProductAdsShelfActionSource = {...EAdsShelfSource, ...EAdsShelfAllSource} as const;
export type ProductAdsShelfActionSource = ValueOf<typeof ProductAdsShelfActionSource>;

export const ProductRecommendationActionSource = {
  recommendationsCartPersonal: 'recommendations_cart_personal',
  recommendationsCartPopular: 'recommendations_cart_popular',
  recommendationsMainPersonal: 'recommendations_main_personal',
  recommendationsMainPopular: 'recommendations_main_popular',
  recommendationsComplementaryProductsComplementary: 'recommendations_complementary_products_complementary',
  recommendationsSimilarProductsSubstitute: 'recommendations_similar_products_substitute',
} as const;
export type ProductRecommendationActionSource = ValueOf<typeof ProductRecommendationActionSource>;

export const EProductSourceType = {Listing: 'listing', ProductCard: 'product_card'} as const;
export type EProductSourceType = ValueOf<typeof EProductSourceType>;

export const ProductAddedSourceType = {
  productCard: 'product_card',
  listing: 'listing',
  allReviews: 'all_reviews',
} as const;
export type ProductAddedSourceType = ValueOf<typeof ProductAddedSourceType>;

/** How a product was chosen if it isn't a recommendation. */
export const EProductDefaultAlgorithm = {
  DEFAULT: 'default',
  PROMO: 'promo',
  PERSONAL: 'personal',
} as const;
export type EProductDefaultAlgorithm = ValueOf<typeof EProductDefaultAlgorithm>;

export const EUnit = {Items: 'items', G: 'g', Kg: 'kg'} as const;
export type EUnit = ValueOf<typeof EUnit>;

export const ECartSource = {
  PreassembledBasket: 'preassembled_basket',
  ProductCard: 'product_card',
  SharedCart: 'shared_cart',
} as const;
export type ECartSource = ValueOf<typeof ECartSource>;

export const ECategoryViewedSource = {
  Catalogue: 'catalogue',
  CatalogueIsProductList: 'catalogue_is_product_list',
  CatalogueMain: 'catalogue_main',
  UpperCategory: 'upper_category',
} as const;
export type ECategoryViewedSource = ValueOf<typeof ECategoryViewedSource>;

export const EProductFilterInitiatedSourceType = {FiltersModal: 'filters_modal'} as const;
export type EProductFilterInitiatedSourceType = ValueOf<typeof EProductFilterInitiatedSourceType>;

export const EFavouritesFilterAppliedSource = {
  FavouritesBought: 'favourites_bought',
  FavouritesLiked: 'favourites_liked',
  FavouritesWishlist: 'favourites_wishlist',
} as const;
export type EFavouritesFilterAppliedSource = ValueOf<typeof EFavouritesFilterAppliedSource>;

export const ESimilarProductsClickedSource = {
  FavouritesBought: 'favourites_bought',
  FavouritesLiked: 'favourites_liked',
  FavouritesWishlist: 'favourites_wishlist',
} as const;
export type ESimilarProductsClickedSource = ValueOf<typeof ESimilarProductsClickedSource>;

/** A banner leads to an external URL, or to a place in the app. */
export const BannerTypes = {Link: 'link', Promo: 'promo'} as const;
export type BannerTypes = ValueOf<typeof BannerTypes>;

export const BannerSource = {Main: 'main', Category: 'category'} as const;
export type BannerSource = ValueOf<typeof BannerSource>;

/** Event data of a product in the list of favourites. */
export const FavoritesAnalyticsParams = {
  source: ProductActionSource.favouritesList,
  sourceIdentifier: {empty: ''},
} as const;
