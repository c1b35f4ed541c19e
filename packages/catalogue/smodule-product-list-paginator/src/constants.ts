/** Products of one request. */
export const LIMIT_PAGE = 24;

/** The store of a list that has none. */
export const NO_STORE_ID = 0;

/** Products between two advertisements. */
export const PRODUCTS_TO_ADS_BANNERS_COUNT = 8;
