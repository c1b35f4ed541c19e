import {EPaddings} from '@lmco/dsgn-sstm';

/** Tiles of hours. */
export const SLOT_WIDTH = 121;
export const SLOT_HEIGHT = 64;
/** With two lines over the price. */
export const SLOT_HEIGHT_XL = 76;
export const SLOT_MARGIN_LEFT = EPaddings.x4;
/** The nearest hour's badge stands so far over its tile. */
export const BADGE_OVERHANG = 10;

export const containerPadding = EPaddings.x8;
export const doubleContainerPadding = 2 * containerPadding;
