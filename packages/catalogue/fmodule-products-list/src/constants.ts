import {
  GOODS_CARD_HEIGHT,
  GOODS_CARD_HEIGHT_WITH_ETA,
  SEPARATOR_PRODUCT_CARD_HEIGHT,
} from '@lmco/smodule-product-card';

export {
  LIMIT_PAGE,
  NO_STORE_ID,
  PRODUCTS_CHUNK_SIZE,
  PRODUCTS_TO_ADS_BANNERS_COUNT,
} from '@lmco/smodule-product-list-paginator';

/** Height of a row of cards, with the gap below it. */
export const DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT = GOODS_CARD_HEIGHT + SEPARATOR_PRODUCT_CARD_HEIGHT;
export const DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT_WITH_ETA =
  GOODS_CARD_HEIGHT_WITH_ETA + SEPARATOR_PRODUCT_CARD_HEIGHT;

export const MAX_PRODUCTS_LIST_BANNERS = 10;

/** Width of both margins of a banner between the rows. */
export const BANNER_MARGINS = 24;

/** Name of the category that stands for all categories. */
export const ALL_CATEGORY_NAME = 'all';
