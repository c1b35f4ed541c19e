
/** Of one retailer in a row of them. */
export const CARD_WIDTH = 150;
export const CARD_HEIGHT = 100;
