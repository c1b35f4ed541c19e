/** Includes the space above the search field. */
export const DEBT_BANNER_HEIGHT = 46;

export const MODAL_CONTENT_HEIGHT_WITH_ORDER_BUTTON = 384;
export const MODAL_CONTENT_HEIGHT_WITHOUT_ORDER_BUTTON = 328;
export const PAYMENT_TOOL_CARD_WIDTH = 120;
export const CHECKOUT_MODAL_HEIGHT = 190;
