import {constants, EPaddings} from '@lmco/dsgn-sstm';

/** Of the gift's row in the cart, taken or not. */
export const GIFT_ITEM_HEIGHT = 88;

export const GIFT_BLOCK_IMAGE_WIDTH = 56;
export const GIFT_BLOCK_IMAGE_HEIGHT = 57;
export const GIFT_BLOCK_MAX_WIDTH = 88;

/** On each side of the progress. */
export const CONTENT_WITH_PROGRESS_BAR_PADDING = EPaddings.x8;

/** How far the full bar moves towards the gift before it is gone. */
export const PROGRESS_BAR_TRANSLATE_X_LIMIT = 60;

/** A browser's window may get another width at any moment. */
export const getProgressBarMaxWidth = (): number =>
  constants.windowWidth - GIFT_BLOCK_MAX_WIDTH - 2 * CONTENT_WITH_PROGRESS_BAR_PADDING;
