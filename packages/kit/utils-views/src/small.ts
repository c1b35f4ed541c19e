export interface RectangleEdges {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Whether `inner` lies inside `outer`, ignoring fractions of a point. A shared edge counts as inside. */
export const isRectangleContainRectangle = (outer: RectangleEdges, inner: RectangleEdges) =>
  Math.floor(outer.left) <= Math.floor(inner.left) &&
  Math.floor(outer.right) >= Math.floor(inner.right) &&
  Math.floor(outer.top) <= Math.floor(inner.top) &&
  Math.floor(outer.bottom) >= Math.floor(inner.bottom);

/** Excludes the lower bound and includes the upper one. */
export const isInRange = (value: number, low: number, high: number) => low < value && value <= high;

/** Returns where a text can be cut between words, or -1. */
export const findLastSpaceBefore = (text: string, position: number) =>
  // `lastIndexOf` would search from 0 for a negative position.
  position < 0 ? -1 : text.lastIndexOf(' ', position);

export const pick = <Item extends object, Key extends keyof Item>(record: Item, keys: readonly Key[]) =>
  Object.fromEntries(keys.filter(key => key in record).map(key => [key, record[key]])) as Pick<Item, Key>;
