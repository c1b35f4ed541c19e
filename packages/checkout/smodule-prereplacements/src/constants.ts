/** Keys of the unencrypted storage. Keep them, because devices already have data there. */
export const BANNER_PRODUCT_LIST_SHOWN_KEY = 'smodule-prereplacements/BANNER_PRODUCT_LIST_SHOWN';
export const BANNER_PRODUCT_LIST_SHOWN_VALUE = 'SHOWN';
export const BOTTOM_SHEET_PREREPLACEMENTS_SHOWN_KEY = 'BOTTOM_SHEET_PREREPLACEMENTS_SHOWN_KEY';
export const PREREPLACEMENTS_MODAL_VIEWED_IDS_KEY = 'PREREPLACEMENTS_MODAL_VIEWED_IDS_KEY';

/** In the older version, the customer is reminded once a day. */
export const PREREPLACEMENTS_BOTTOM_SHEET_VISIBILITY_THRESHOLD = 24 * 60 * 60_000;
export const MAX_PREREPLACEMENTS_MODAL_VIEWED_IDS_AMOUNT = 10;

/** The height of the bar below a list of substitutes, in points. */
export const PREREPLACEMENTS_BOTTOM_GO_BACK_ELEMENT_WITH_1_BUTTON_HEIGHT = 102;
export const PREREPLACEMENTS_BOTTOM_GO_BACK_ELEMENT_WITH_2_BUTTON_HEIGHT = 150;

/** If the customer tries several substitutes quickly, only the last one is sent. */
export const MAKE_SELECT_DELAY_IN_MS = 150;

/** Substitutes can be chosen until the order is collected. */
export const PRE_REPLACEMENT_AVAILABLE_SHIPMENT_STATES = ['pending', 'ready', 'collecting'] as const;

export const ERRORS = {BUSINESS_ERROR: 422} as const;
export const ERROR_TYPES = {FLOW_DISABLED: 'store_pre_replacements_disabled'} as const;
