import {CARD_GAP, CARD_OFFSET, CARD_WIDTH_M} from '@lmco/dsgn-sstm';

/** A wide window shows several cards side by side. */
const MAX_CARD_WIDTH = 360;

export const CARD_WIDTH = Math.min(CARD_WIDTH_M, MAX_CARD_WIDTH);

export {CARD_GAP, CARD_OFFSET};
