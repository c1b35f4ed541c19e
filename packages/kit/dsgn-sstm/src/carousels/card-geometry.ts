import {EPaddings, StyleRuntime} from '@lmco/core-theme';

export const CARD_GAP = EPaddings.x4;
/** From the screen's edge to the first card. */
export const CARD_OFFSET = EPaddings.x8;

/** Cards don't follow later changes of the window: a list must snap to the widths that it was drawn with. */
const {width} = StyleRuntime.screen;
export const CARD_WIDTH_L = width - 2 * CARD_OFFSET;
export const CARD_WIDTH_M = width * 0.83;

/** Where a row of cards may come to rest. */
export const computeOffsets = (items: readonly unknown[]) =>
  items.map((_, index) => index * (CARD_WIDTH_M + CARD_GAP) - CARD_OFFSET);

export const keyExtractor = <Key>({id}: {id: Key}) => id;
