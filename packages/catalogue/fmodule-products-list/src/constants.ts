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

/** Of a row of cards, with the gap below it. */
export const DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT = GOODS_CARD_HEIGHT + SEPARATOR_PRODUCT_CARD_HEIGHT;
export const DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT_WITH_ETA =
  GOODS_CARD_HEIGHT_WITH_ETA + SEPARATOR_PRODUCT_CARD_HEIGHT;

export const MAX_PRODUCTS_LIST_BANNERS = 10;

/** What a banner between the rows leaves free of the window's width. */
export const BANNER_MARGINS = 24;

/** The name of the category that stands for all. */
export const ALL_CATEGORY_NAME = 'all';
