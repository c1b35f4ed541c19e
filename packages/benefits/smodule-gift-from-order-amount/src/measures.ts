import {constants, EPaddings} from '@lmco/dsgn-sstm';

/** The height of the gift's row in the cart, whether the gift is taken or not. */
export const GIFT_ITEM_HEIGHT = 88;

export const GIFT_BLOCK_IMAGE_WIDTH = 56;
export const GIFT_BLOCK_IMAGE_HEIGHT = 57;
export const GIFT_BLOCK_MAX_WIDTH = 88;

/** On each side of the progress bar. */
export const CONTENT_WITH_PROGRESS_BAR_PADDING = EPaddings.x8;

/** How far the full bar moves towards the gift before it disappears. */
export const PROGRESS_BAR_TRANSLATE_X_LIMIT = 60;

/** Calculated on each call, because the width of a browser window can change at any time. */
export const getProgressBarMaxWidth = (): number =>
  constants.windowWidth - GIFT_BLOCK_MAX_WIDTH - 2 * CONTENT_WITH_PROGRESS_BAR_PADDING;
