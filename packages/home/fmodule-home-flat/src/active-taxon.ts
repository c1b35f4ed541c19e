/** A row of a list in which categories stand under each other. */
export type ListedRow = {readonly type: string; readonly data?: unknown};
type Header = {readonly type: 'section-header'; readonly data: {readonly index: number}};

export type Viewable<Row extends ListedRow = ListedRow> = {
  readonly item: Row;
  readonly index: number | null;
  readonly isViewable: boolean;
};

export type Seen = {
  /** The category that the bars mark. */
  readonly active: number;
  /** The first position at the change before. */
  readonly position?: number | undefined;
  /** The last header that was found above the first row in view. */
  readonly headerAbove?: number | undefined;
};

export const isHeader = (item: ListedRow): item is Header => item.type === 'section-header';

/** Which category the customer is in now, by the headers in view or, on the way up, by the one above. */
export const followView = (
  seen: Seen,
  viewed: readonly Viewable[],
  rows: readonly ListedRow[],
): Seen & {readonly reached?: number} => {
  const inView = viewed.filter(({isViewable}) => isViewable);
  const shown = inView.map(({item}) => item).find(isHeader)?.data.index;
  const position = viewed[0]?.index;
  // Where a header is in view counts too: a fling up may leave it behind at once, in a single change.
  let next = position ? {...seen, position} : seen;
  if (!shown && position) {
    const top = inView[0]?.index;
    // The header may leave at the lower edge while the same row is still the first.
    if (seen.position !== undefined && position <= seen.position && top) {
      const above = rows.slice(0, top + 1).findLast(isHeader)?.data.index;
      const headerAbove = above ?? seen.headerAbove;
      next = {...next, headerAbove, active: headerAbove ?? seen.active};
    }
  }
  if (shown === undefined || shown < 0) return next;
  return {...next, active: shown, ...(next.active === shown ? {} : {reached: shown})};
};
