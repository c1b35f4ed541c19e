/** A row of a list that shows its categories one below the other. */
export type ListedRow = {readonly type: string; readonly data?: unknown};
type Header = {readonly type: 'section-header'; readonly data: {readonly index: number}};

export type Viewable<Row extends ListedRow = ListedRow> = {
  readonly item: Row;
  readonly index: number | null;
  readonly isViewable: boolean;
};

export type CategoryScrollState = {
  /** Index of the category that the category bars highlight. */
  readonly active: number;
  /** Index of the first visible row at the previous change. */
  readonly position?: number | undefined;
  /** Category index of the last header found above the first visible row. */
  readonly headerAbove?: number | undefined;
};

export const isHeader = (item: ListedRow): item is Header => item.type === 'section-header';

/**
 * Finds the current category: that of the first visible header or, when scrolling up, of the header above.
 */
export const findActiveCategory = (
  previousState: CategoryScrollState,
  viewed: readonly Viewable[],
  rows: readonly ListedRow[],
): CategoryScrollState & {readonly reachedCategory?: number} => {
  const visibleRows = viewed.filter(({isViewable}) => isViewable);
  const shown = visibleRows.map(({item}) => item).find(isHeader)?.data.index;
  const position = viewed[0]?.index;
  // Remember the position even if a header is visible: a fast fling up can scroll past that header in a
  // single change.
  let next = position ? {...previousState, position} : previousState;
  if (!shown && position) {
    const top = visibleRows[0]?.index;
    // The header can leave at the lower edge while the first visible row stays the same.
    if (previousState.position !== undefined && position <= previousState.position && top) {
      const headerAboveIndex = rows.slice(0, top + 1).findLast(isHeader)?.data.index;
      const headerAbove = headerAboveIndex ?? previousState.headerAbove;
      next = {...next, headerAbove, active: headerAbove ?? previousState.active};
    }
  }
  if (shown === undefined || shown < 0) return next;
  return {...next, active: shown, ...(next.active === shown ? {} : {reachedCategory: shown})};
};
