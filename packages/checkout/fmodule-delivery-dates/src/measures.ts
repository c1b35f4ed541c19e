import {EPaddings} from '@lmco/dsgn-sstm';

/** The size of a time slot tile. */
export const SLOT_WIDTH = 121;
export const SLOT_HEIGHT = 64;
/** With two lines above the price. */
export const SLOT_HEIGHT_XL = 76;
export const SLOT_MARGIN_LEFT = EPaddings.x4;
/** How far the badge of the nearest time slot extends above its tile. */
export const BADGE_OVERHANG = 10;

export const containerPadding = EPaddings.x8;
export const doubleContainerPadding = 2 * containerPadding;
