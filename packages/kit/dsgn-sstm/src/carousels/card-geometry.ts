import {EPaddings, StyleRuntime} from '@lmco/core-theme';

export const CARD_GAP = EPaddings.x4;
/** The distance from the screen's edge to the first card. */
export const CARD_OFFSET = EPaddings.x8;

/** Read once, because the list must snap to the same widths that the cards were rendered with. */
const {width} = StyleRuntime.screen;
export const CARD_WIDTH_L = width - 2 * CARD_OFFSET;
export const CARD_WIDTH_M = width * 0.83;

/** Returns the scroll offsets at which a row of cards can stop. */
export const computeOffsets = (items: readonly unknown[]) =>
  items.map((_, index) => index * (CARD_WIDTH_M + CARD_GAP) - CARD_OFFSET);

export const keyExtractor = <Key>({id}: {id: Key}) => id;
