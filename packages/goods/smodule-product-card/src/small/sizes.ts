// Carousels reserve these heights before a card is drawn: none grows with its texts.

export const SMALL_PRODUCT_CARD_HEIGHT = 224;
/** With the shop's name above the photo. */
export const SMALL_PRODUCT_CARD_HEIGHT_WITH_RETAILER = 262;
export const EXTRA_SMALL_PRODUCT_CARD_HEIGHT = 184;

/** A wider photo would leave no room for the texts; and so more cards fit a wide window. */
export const SMALL_PHOTO_MAX = 124;
