import {constants, EPaddings, getFontScale} from '@lmco/dsgn-sstm';

/** Of the header that lies over the scrolled page, below the status bar. */
export const HEADER_HEIGHT = 60;
export const COVER_HEIGHT = 252;
/** The island lies on the lower end of the cover. */
export const COVER_OVERLAP = 20;

export const PRODUCTS_TAXONS_HEIGHT = 56;
/** So wide is the widest section of the bar. */
export const TAXON_CONTAINER_MAX_WIDTH = 288;
/** Of a section's name. */
export const MIN_HEADER_HEIGHT = 58;

/** Under each row of the menu, with the older cards and with the redesigned ones. */
export const SEPARATOR_SIZE = EPaddings.x4;
export const REDESIGN_SEPARATOR_SIZE = EPaddings.x8;
export const getSeparatorSize = (isProductCardRedesign = false): number =>
  isProductCardRedesign ? REDESIGN_SEPARATOR_SIZE : SEPARATOR_SIZE;

/** The bar above the first section leaves a gap already. */
export const getHeaderHeight = (height: number, isFirst: boolean, isProductCardRedesign = false): number =>
  Math.max(MIN_HEADER_HEIGHT, isFirst ? height - getSeparatorSize(isProductCardRedesign) : height);

export const NUM_COLUMNS = 2;
/** Two cards, with 8 points around them and between. */
export const CARD_WIDTH = (constants.windowWidth - EPaddings.x12) / NUM_COLUMNS;
/** The photo of a dish is as high as it is wide. */
export const RESTAURANT_PRODUCT_CARD_IMAGE_SIZE = CARD_WIDTH - 2 * EPaddings.x2;
export const RESTAURANT_PRODUCT_CARD_HEIGHT = 108 + RESTAURANT_PRODUCT_CARD_IMAGE_SIZE;

/** Two lines of the name and the weight, as far as cards follow a larger system font. */
const TEXTS = 48;
const MAX_SCALE = 1.15;

/** The card with the letters that the customer has chosen. */
export const getDishCardHeight = (): number =>
  RESTAURANT_PRODUCT_CARD_HEIGHT + Math.ceil(TEXTS * (Math.min(getFontScale(), MAX_SCALE) - 1));

// Of the rows that others draw, until they are there.
export const ACTIVE_ORDERS_ITEM_HEIGHT = 200;
export const GOALS_BANNERS_ITEM_HEIGHT = 100 + EPaddings.x6;

export const MAIN_CATEGORY_IMAGE_WIDTH = (constants.windowWidth - EPaddings.x16 - EPaddings.x6) / NUM_COLUMNS;
/** Food courts show a place, not a dish. */
export const RARORODE_IMAGE_HEIGHT = MAIN_CATEGORY_IMAGE_WIDTH / 1.6808;
