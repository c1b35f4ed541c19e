import {constants, EPaddings} from '@lmco/dsgn-sstm';

const HORIZONTAL_OFFSET = EPaddings.x8;
const HORIZONTAL_OFFSETS_AMOUNT = 2;
const OFFSETS = HORIZONTAL_OFFSET * HORIZONTAL_OFFSETS_AMOUNT;
const BUTTON_WIDTH = 76;
const GAP_BETWEEN_BUTTONS = 4;
const OFFSET_BETWEEN_CONTENT_AND_ACTIONS = EPaddings.x6;

/**
 * Sizes of an item's row that is swiped aside, and of its buttons. The window's width is read each time,
 * because it can change.
 */
export const itemSwipe = {
  HALF: 2,
  QUARTER: 4,
  HORIZONTAL_OFFSET,
  HORIZONTAL_OFFSETS_AMOUNT,
  BUTTON_WIDTH,
  GAP_BETWEEN_BUTTONS,
  OFFSET_BETWEEN_CONTENT_AND_ACTIONS,
  /** A narrower button doesn't show its icon yet. */
  ICON_DISPLAY_LIMIT: 68,
  /** Both buttons, the gap between them, and the gap to the row. */
  UNCOLLAPSED_ACTIONS_CONTAINER_WIDTH:
    2 * BUTTON_WIDTH + GAP_BETWEEN_BUTTONS + OFFSET_BETWEEN_CONTENT_AND_ACTIONS,
  get SCREEN_WIDTH() {
    return constants.windowWidth;
  },
  get REMOVE_PRODUCT_BUTTON_MAX_WIDTH() {
    return (
      constants.windowWidth +
      BUTTON_WIDTH +
      OFFSET_BETWEEN_CONTENT_AND_ACTIONS +
      GAP_BETWEEN_BUTTONS -
      OFFSETS
    );
  },
  get REMOVE_PICKUP_PRODUCT_BUTTON_MAX_WIDTH() {
    return this.REMOVE_PRODUCT_BUTTON_MAX_WIDTH - OFFSETS;
  },
};

/** The same sizes for a gift's row, which has only one button. */
export const giftSwipe = {
  HALF: 2,
  QUARTER: 4,
  OFFSET_BETWEEN_CONTENT_AND_BUTTON: EPaddings.x6,
  ICON_DISPLAY_LIMIT: 32,
  SNIPPET_HORIZONTAL_OFFSET: EPaddings.x8,
  HORIZONTAL_OFFSETS_AMOUNT,
  BUTTON_WIDTH,
  UNCOLLAPSED_ACTION_CONTAINER_WIDTH: BUTTON_WIDTH + EPaddings.x6,
  get REMOVE_GIFT_BUTTON_MAX_WIDTH() {
    return constants.windowWidth - OFFSETS;
  },
  get FULL_SWIPE_WIDTH() {
    return this.REMOVE_GIFT_BUTTON_MAX_WIDTH + this.OFFSET_BETWEEN_CONTENT_AND_BUTTON;
  },
};
