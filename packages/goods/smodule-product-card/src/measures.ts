import {StyleRuntime} from '@lmco/core-theme';
import {EIllustrations, EPaddings, typography} from '@lmco/dsgn-sstm';

// Lists use these heights for their layout, so a card never grows with its texts.

export const GOODS_CARD_HEIGHT = 298;
/** With the delivery time and the retailer's logo. */
export const GOODS_CARD_HEIGHT_WITH_ETA = 354;
export const GOODS_PHOTO_HEIGHT = 160;

/**
 * Returns the `resizeMode` of photos in lists with two columns. On tablets, a card is so wide that a cropped photo would
 * lose more than half of its height.
 */
export const getListPhotoMode = (photoHeight = GOODS_PHOTO_HEIGHT): 'cover' | 'contain' =>
  StyleRuntime.screen.width > 3 * photoHeight ? 'contain' : 'cover';

/** Height of the card that has room for two more lines. */
export const DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT = 314;
export const SEPARATOR_PRODUCT_CARD_HEIGHT = 8;
export const ROUND_BUTTONS_ANIMATION_DURATION = 150;
export const cardProductVerticalTimingConfig = {duration: ROUND_BUTTONS_ANIMATION_DURATION};
export const PRODUCT_CARD_RETAILER_LOGO_SIZE = 16;

export const HORIZONTAL_PRODUCT_CARD_HEIGHT = 152;
/** With badges or a rating, and in the favourites. */
export const HORIZONTAL_PRODUCT_CARD_HEIGHT_WITH_UGC = 168;
/** Height of the button below a card that opens similar products. */
export const HORIZONTAL_PRODUCT_CARD_SIMILAR_BUTTON_HEIGHT = 48;
export const NO_PRODUCT_PHOTO_IMG = EIllustrations.IllustrationNoImageGroceryCard;

// Measures of the card whose height depends on the number of its text lines.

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

const heightWithOneLine = COMMON_ELEMENTS_HEIGHT + PRICE_TYPOGRAPHY.lineHeight + TITLE_TYPOGRAPHY.lineHeight;
const heightWithTwoLines = heightWithOneLine + TITLE_TYPOGRAPHY.lineHeight;

/** By the number of lines of the name, plus 2 if the old price has its own line. */
export const CARD_CONTENT_WITHOUT_IMAGE_HEIGHTS = {
  1: heightWithOneLine,
  2: heightWithTwoLines,
  3: heightWithOneLine + ORIGINAL_PRICE_TYPOGRAPHY.lineHeight,
  4: heightWithTwoLines + ORIGINAL_PRICE_TYPOGRAPHY.lineHeight,
} as const;

export const PRICE_FORMAT_OPTIONS = {maximumFractionDigits: 2, style: 'currency', currency: 'RUB'} as const;
