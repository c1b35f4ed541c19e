export const COMBO_VIEW_HEIGHT = 272;

/** Of the whole shelf, for pages that keep its place. */
export const BUSINESS_LUNCH_HEIGHT = COMBO_VIEW_HEIGHT + 76;
