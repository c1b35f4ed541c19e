import {EIllustrations, EPaddings, typography} from '@lmco/dsgn-sstm';

// Lists lay out their rows by these heights: a card never grows with its texts.

export const GOODS_CARD_HEIGHT = 298;
/** With the time of delivery and the shop's logo. */
export const GOODS_CARD_HEIGHT_WITH_ETA = 354;
export const GOODS_PHOTO_HEIGHT = 160;

/** Of the card that has room for two more lines. */
export const DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT = 314;
export const SEPARATOR_PRODUCT_CARD_HEIGHT = 8;
export const ROUND_BUTTONS_ANIMATION_DURATION = 150;
export const cardProductVerticalTimingConfig = {duration: ROUND_BUTTONS_ANIMATION_DURATION};
export const PRODUCT_CARD_RETAILER_LOGO_SIZE = 16;

export const HORIZONTAL_PRODUCT_CARD_HEIGHT = 152;
/** With badges, a rating or in the favourites. */
export const HORIZONTAL_PRODUCT_CARD_HEIGHT_WITH_UGC = 168;
/** Of the button under a card that leads to similar goods. */
export const HORIZONTAL_PRODUCT_CARD_SIMILAR_BUTTON_HEIGHT = 48;
export const NO_PRODUCT_PHOTO_IMG = EIllustrations.IllustrationNoImageGroceryCard;

// The card whose height follows the lines of its texts.

export const MAX_BADGES = 2;
export const BUTTON_HEIGHT = 40;
export const IMAGE_SIZE = 160;
export const TITLE_TYPOGRAPHY = typography.BodyM;
export const SUBTITLE_TYPOGRAPHY = typography.BodyM;
export const PRICE_TYPOGRAPHY = typography.H5Bold;
export const ORIGINAL_PRICE_TYPOGRAPHY = typography.BodyM;
export const PRICE_GAP = EPaddings.x2;
export const PRICE_TOP_MARGIN = EPaddings.x4;
export const BUTTON_TOP_MARGIN = EPaddings.x4;
export const TEXT_HOR_PADDING = EPaddings.x3;
export const COMMON_ELEMENTS_HEIGHT =
  PRICE_TOP_MARGIN + SUBTITLE_TYPOGRAPHY.lineHeight + BUTTON_TOP_MARGIN + BUTTON_HEIGHT;

const oneLine = COMMON_ELEMENTS_HEIGHT + PRICE_TYPOGRAPHY.lineHeight + TITLE_TYPOGRAPHY.lineHeight;
const twoLines = oneLine + TITLE_TYPOGRAPHY.lineHeight;

/** By the lines of the name, and 2 more when the old price has a line of its own. */
export const CARD_CONTENT_WITHOUT_IMAGE_HEIGHTS = {
  1: oneLine,
  2: twoLines,
  3: oneLine + ORIGINAL_PRICE_TYPOGRAPHY.lineHeight,
  4: twoLines + ORIGINAL_PRICE_TYPOGRAPHY.lineHeight,
} as const;

export const PRICE_FORMAT_OPTIONS = {maximumFractionDigits: 2, style: 'currency', currency: 'RUB'} as const;
