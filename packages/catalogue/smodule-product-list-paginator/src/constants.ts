/** Number of products per request. */
export const LIMIT_PAGE = 24;

/** Store id of a list without a store. */
export const NO_STORE_ID = 0;

/** Number of products between two ads. */
export const PRODUCTS_TO_ADS_BANNERS_COUNT = 8;
