import type {Placement} from './placements';

const ANALYTICS_SOURCES: Readonly<Record<string, string>> = {
  HERO_BANNER: 'ads_hero_banner',
  ONBOARDING_STORIES: 'ads_banner_onboarding',
  BANNERS_MAIN: 'main',
  BANNERS_YOUR_PROMOCODES: 'your_promocodes',
  BANNERS_CATALOG_SUBLEVEL1: 'catalog',
  BANNERS_CATALOG_SUBLEVEL2: 'catalog',
  BANNERS_RETAILER_MAIN: 'retailer_main',
  BANNERS_ORDER: 'order',
  BANNERS_BRAND_PAGE: 'brand_page',
  BANNERS_RESTAURANT_MAIN: 'restaurant_main',
  BANNERS_RESTAURANTS_LIST: 'restaurants_list',
  BANNERS_THANK_YOU: 'thank_you',
  MULTIRETAIL_SEARCH: 'search_multiretail',
  MULTIRETAIL_SEARCH_NEW: 'search_multiretail',
  SHELF_RETAILER_MAIN: 'retailer_main',
  SHELF_ORDER: 'order',
  SHELF_BRAND_PAGE: 'brand_page',
  SHELF_CART: 'shopping_bag',
  SHELF_CATALOG_LISTVIEW: 'catalog',
  SHELF_ADDITIONAL_ORDER_CATALOG_LISTVIEW: 'catalog',
  SHELF_SEARCH: 'search',
  SHELF_ADDITIONAL_ORDER_SEARCH: 'search',
  SHELF_MULTIRETAIL_SEARCH: 'search_multiretail',
  SHELF_MAIN_STORE_SELECT: 'main',
  SHELF_SUGGEST_GROCERY: 'suggest',
  SHELF_SUGGEST_PHARMACY: 'suggest',
  SHELF_SUGGEST_MULTIRETAIL_GROCERY: 'suggest',
  SHELF_SUGGEST_MULTIRETAIL_PHARMACY: 'suggest',
};

/** Returns the name of a placement in analytics. */
export const getAnalyticAdsSource = (placement: Placement): string =>
  typeof placement === 'string'
    ? (ANALYTICS_SOURCES[placement] ?? placement.toLowerCase())
    : placement.placementId;
