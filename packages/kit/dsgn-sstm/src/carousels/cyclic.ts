/** Helpers for endless carousels. They run on the UI thread, between two frames of a scroll. */

const wrapIndex = (index: number, count: number) => {
  'worklet';
  return ((index % count) + count) % count;
};

/**
 * Returns the items of three pages that are used in rotation. Page `index % 3 + 1` shows the current item,
 * the page before it the previous one, and the page after it the next one. So one step changes the content of
 * only one page.
 */
export const extractItems = <Item>(index: number, items: readonly Item[]): (Item | undefined)[] => {
  'worklet';
  const itemAt = (i: number) => items[wrapIndex(i, items.length)];
  const neighbours = [itemAt(index - 1), itemAt(index), itemAt(index + 1)];
  const turn = wrapIndex(index, 3);
  return [0, 1, 2].map(page => neighbours[wrapIndex(page - turn, 3)]);
};

/** Returns how many rounds of three pages a pager with this offset has moved from its start. */
export const getCorrectionIndex = (index: number, offset: number) => {
  'worklet';
  // Adding 0 turns -0 into 0.
  return Math.trunc(index / 3 + (offset >= 0 ? 0.5 : -0.5)) + 0;
};

export const SCROLL_RESET_THRESHOLD_WIDTH_FACTOR = 0.9;

/**
 * Returns the index of the item nearest to the start of the view. Negative while the list bounces at its
 * start.
 */
export const getFocusedIndex = (offset: number, itemWidth: number, count: number) => {
  'worklet';
  return Math.floor(offset / itemWidth + 0.5) % count;
};

export interface ScrollMeasures {
  itemWidth: number;
  contentWidth: number;
  viewportWidth: number;
  /** The width of one copy of all items. */
  scrollLength: number;
  isAutoScrolling: boolean;
}

/**
 * Returns the offset of the same item in another copy if the scroll position is near an end, otherwise
 * `undefined`.
 */
export const getJumpOffset = (
  offset: number,
  {itemWidth, contentWidth, viewportWidth, scrollLength, isAutoScrolling}: ScrollMeasures,
) => {
  'worklet';
  const threshold = itemWidth * SCROLL_RESET_THRESHOLD_WIDTH_FACTOR;
  if (offset <= threshold) return offset + scrollLength;
  const left = contentWidth - viewportWidth - offset;
  // A jump would stop an automatic scroll, so during one it waits until the very end.
  return left <= (isAutoScrolling ? 1 : threshold) ? offset - scrollLength : undefined;
};
