/** A shorter basket isn't worth a place on the shop's page. */
export const MIN_PRODUCT_AMOUNT = 5;
export const PRODUCT_ICON_SIZE = 56;
export const MAX_BATCH_ITEMS = 20;
/** Points of width. */
export const SMALL_SCREEN_WIDTH = 375;
