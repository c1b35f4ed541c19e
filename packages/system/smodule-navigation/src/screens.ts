/**
 * Names of stacks, and of screens that several features open. Their inconsistent spelling is part of the
 * names.
 */
export const EScreens = {
  ROOT_STACK: 'RootStack',
  HOME_STACK: 'HomeStack',
  CATALOG_STACK: 'CATALOG_STACK',
  MODAL_CATALOG_STACK: 'ModalCatalogStack',
  ADDITIONAL_STACK: 'AdditionalStack',
  PROFILE_STACK: 'ProfileStack',
  RETAILER_CARDS: 'RetailerCards',
  FAVORITE_STACK: 'FavoriteStack',
  CART_STACK: 'CartStack',
  CHECKOUT_STACK: 'CheckoutStack',
  HOME_SCREEN: 'HomeScreen',
  CATALOG_SCREEN: 'CatalogScreen',
  PROFILE_SCREEN: 'ProfileScreen',
  ORDER_SCREEN: 'OrderScreen',
  ORDER_ASSEMBLY_SCREEN: 'OrderAssemblyScreen',
  FAVORITE_SCREEN: 'FavoriteScreen',
  CART_SCREEN: 'CartScreen',
  TAXON_SCREEN: 'TaxonScreen',
  PRODUCTS_SCREEN: 'ProductsScreen',
  SEARCH_SCREEN: 'SearchScreen',
  MODAL_SORT_MULTI_RETAIL: 'ModalSortMultiRetail',
  FILTERS_STACK: 'FiltersStack',
  FILTERS_DETAILS_SCREEN: 'FILTERS_DETAILS_SCREEN',
  FILTER_CHECKLIST: 'FilterChecklistScreen',
  AUTH_BY_PHONE_SCREEN: 'AuthByPhoneScreen',
  FAST_CHECKOUT_SCREEN: 'FastCheckoutScreen',
  MODAL_STORIES: 'ModalStories',
  MODAL_ABOUT_SERVICE: 'MODAL_ABOUT_SERVICE',
  MODAL_CARDS_SCREEN: 'CardsScreen',
  MODAL_ALCO_PICKUP_STORE_SELECT: 'MODAL_ALCO_PICKUP_STORE_SELECT',
  MODAL_BNPL_INSTALLMENT_INFO: 'MODAL_BNPL_INSTALLMENT_INFO',
  PRODUCT_STACK: 'PRODUCT_STACK',
  PRODUCT_SCREEN: 'ProductScreen',
  PRODUCT_FEEDBACKS_SCREEN: 'PRODUCT_FEEDBACKS_SCREEN',
  MODAL_PRODUCT_FEEDBACK_SORTING: 'MODAL_PRODUCT_FEEDBACK_SORTING',
  PRODUCT_FEEDBACK_FORM_SCREEN: 'PRODUCT_FEEDBACK_FORM_SCREEN',
} as const;

export const homeTabsName = 'HomeTabs';
export const storeScreenName = 'StoreScreen';
export const restaurantHomeScreenName = 'RESTAURANT_HOME_SCREEN';
export const exitCompanyScreenName = 'B2B_EXIT_FROM_COMPANY_MAIN_SCREEN';

/** Storage key of the session whose screens a reload may restore. */
export const PAGES_SESSION_KEY = 'smodule-navigation/pagesSession';

/** Shown while the app decides which screen to open. */
export const INITIAL_SCREEN = 'InitialScreen';
/** Shown while the feature of a requested screen loads. The customer can retry there. */
export const AWAITED_SCREEN = 'AwaitedScreen';
/** Shown when the startup has failed. The customer can retry there. */
export const ERROR_SCREEN_NAME = 'ErrorScreen';

/** Marks a string as the name of a declared screen. */
export const getScreenName = <const Name extends string>(name: Name): Name => name;
