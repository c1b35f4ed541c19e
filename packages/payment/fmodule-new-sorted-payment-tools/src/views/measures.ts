import {EPaddings, ERoundings} from '@lmco/dsgn-sstm';

// The sizes of a payment tool's card, in points.
export const MIN_CARD_WIDTH = 120;
export const MAX_CARD_WIDTH = 156;
export const CARD_HEIGHT = 68;
export const CARD_RADIUS = ERoundings.x6;
export const CARD_DISABLED_OPACITY = 0.48;
export const CARD_MARGIN = EPaddings.x4;
export const CARD_BORDER_WIDTH = 1;
export const CARD_BORDER_WIDTH_SELECTED = 2;
export const DEFAULT_LOGO_WIDTH = 32;
export const DEFAULT_LOGO_HEIGHT = 24;
export const BANK_LOGO_WIDTH = 32;
export const BANK_LOGO_HEIGHT = 16;
export const MIN_BADGE_HEIGHT = 16;
