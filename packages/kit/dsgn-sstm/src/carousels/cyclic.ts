/** Arithmetic of endless carousels; it runs on the UI thread, between two frames of a scroll. */

const normalise = (index: number, count: number) => {
  'worklet';
  return ((index % count) + count) % count;
};

/**
 * The items of three pages that take turns: page `index % 3 + 1` shows the current item, the one before it the previous
 * and the one after it the next. One step on changes the content of one page only.
 */
export const extractItems = <Item>(index: number, items: readonly Item[]): (Item | undefined)[] => {
  'worklet';
  const itemAt = (i: number) => items[normalise(i, items.length)];
  const neighbours = [itemAt(index - 1), itemAt(index), itemAt(index + 1)];
  const turn = normalise(index, 3);
  return [0, 1, 2].map(page => neighbours[normalise(page - turn, 3)]);
};

/** By how many rounds of three pages a pager at this offset is ahead of its start. */
export const getCorrectionIndex = (index: number, offset: number) => {
  'worklet';
  // Zero has no sign here.
  return Math.trunc(index / 3 + (offset >= 0 ? 0.5 : -0.5)) + 0;
};

export const SCROLL_RESET_THRESHOLD_WIDTH_FACTOR = 0.9;

/** The item nearest to the start of the view; negative while the list bounces before its start. */
export const getFocusedIndex = (offset: number, itemWidth: number, count: number) => {
  'worklet';
  return Math.floor(offset / itemWidth + 0.5) % count;
};

export interface ScrollMeasures {
  itemWidth: number;
  contentWidth: number;
  viewportWidth: number;
  /** The width of all items once. */
  scrollLength: number;
  isAutoScrolling: boolean;
}

/** Where the same items stand in another copy, once the scroll comes near an end; otherwise nothing. */
export const getJump = (
  offset: number,
  {itemWidth, contentWidth, viewportWidth, scrollLength, isAutoScrolling}: ScrollMeasures,
) => {
  'worklet';
  const threshold = itemWidth * SCROLL_RESET_THRESHOLD_WIDTH_FACTOR;
  if (offset <= threshold) return offset + scrollLength;
  const left = contentWidth - viewportWidth - offset;
  // A jump would stop a running automatic scroll, so that one goes on to the very end.
  return left <= (isAutoScrolling ? 1 : threshold) ? offset - scrollLength : undefined;
};
