import {EEntities} from '@lmco/smodule-products';
import {useMemo} from 'react';

type Kind = {readonly type?: string | undefined};
type Layout = {readonly length: number; readonly offset: number; readonly index: number};

type Rows = {
  /** Rows of the list. If their number changes, a page has loaded and the layouts are calculated again. */
  readonly renderItems: readonly unknown[];
  readonly headerHeight: number;
  readonly itemHeight: number;
  /** Height of the content between the rows of products. Without it, all rows have the same height. */
  readonly insertedComponentsHeight?: number | undefined;
};

const ROWS_STEP = 2;
const GOODS: ReadonlySet<string | undefined> = new Set([EEntities.PRODUCT, EEntities.BANNER]);
const INSERTED: ReadonlySet<string | undefined> = new Set(['inserted', 'separator']);

/** Makes a function that returns the layout of any row without measuring it. */
export const makeGetItemLayout = ({
  headerHeight,
  itemHeight,
  insertedComponentsHeight = 0,
}: Omit<Rows, 'renderItems'>) => {
  const known: Layout[] = [];
  const getLength = (data: ArrayLike<Kind>, index: number): number => {
    const type = data[index * ROWS_STEP]?.type;
    if (INSERTED.has(type)) return insertedComponentsHeight;
    return GOODS.has(type) ? itemHeight : 0;
  };
  return (data: ArrayLike<Kind> | null | undefined, index: number): Layout => {
    if (!data || insertedComponentsHeight === 0)
      return {length: itemHeight, offset: headerHeight + index * itemHeight, index};
    for (let row = known.length; row <= index; row++) {
      const above = known[row - 1];
      const offset = above ? above.offset + above.length : headerHeight;
      known.push({length: getLength(data, row), offset, index: row});
    }
    return known[index]!;
  };
};

export const useProductsListGetItemLayout = (rows: Rows) => {
  const {headerHeight, itemHeight, insertedComponentsHeight} = rows;
  const count = rows.renderItems.length;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the cached layouts are only valid for this number of rows
  return useMemo(
    () => makeGetItemLayout({headerHeight, itemHeight, insertedComponentsHeight}),
    [count, headerHeight, itemHeight, insertedComponentsHeight],
  );
};
