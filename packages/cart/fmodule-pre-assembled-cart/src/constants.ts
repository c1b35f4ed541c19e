/** A basket with fewer products isn't offered on the store's screen. */
export const MIN_PRODUCT_AMOUNT = 5;
export const PRODUCT_ICON_SIZE = 56;
export const MAX_BATCH_ITEMS = 20;
/** In points. */
export const SMALL_SCREEN_WIDTH = 375;
