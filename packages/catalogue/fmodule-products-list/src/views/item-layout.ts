import {EEntities} from '@lmco/smodule-products';
import {useMemo} from 'react';

type ListItem = {readonly type?: string | undefined};
type Layout = {readonly length: number; readonly offset: number; readonly index: number};

type LayoutOptions = {
  /** Rows of the list. If their number changes, a page has loaded and the layouts are calculated again. */
  readonly renderItems: readonly unknown[];
  readonly headerHeight: number;
  readonly itemHeight: number;
  /** Height of the content between the rows of products. Without it, all rows have the same height. */
  readonly insertedComponentsHeight?: number | undefined;
};

const ITEMS_PER_ROW = 2;
const PRODUCT_TYPES: ReadonlySet<string | undefined> = new Set([EEntities.PRODUCT, EEntities.BANNER]);
const INSERTED_TYPES: ReadonlySet<string | undefined> = new Set(['inserted', 'separator']);

/** Makes a function that returns the layout of any row without measuring it. */
export const makeGetItemLayout = ({
  headerHeight,
  itemHeight,
  insertedComponentsHeight = 0,
}: Omit<LayoutOptions, 'renderItems'>) => {
  const layouts: Layout[] = [];
  const getLength = (data: ArrayLike<ListItem>, index: number): number => {
    const type = data[index * ITEMS_PER_ROW]?.type;
    if (INSERTED_TYPES.has(type)) return insertedComponentsHeight;
    return PRODUCT_TYPES.has(type) ? itemHeight : 0;
  };
  return (data: ArrayLike<ListItem> | null | undefined, index: number): Layout => {
    if (!data || insertedComponentsHeight === 0)
      return {length: itemHeight, offset: headerHeight + index * itemHeight, index};
    for (let row = layouts.length; row <= index; row++) {
      const previousLayout = layouts[row - 1];
      const offset = previousLayout ? previousLayout.offset + previousLayout.length : headerHeight;
      layouts.push({length: getLength(data, row), offset, index: row});
    }
    return layouts[index]!;
  };
};

export const useProductsListGetItemLayout = (rows: LayoutOptions) => {
  const {headerHeight, itemHeight, insertedComponentsHeight} = rows;
  const count = rows.renderItems.length;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the cached layouts are only valid for this number of rows
  return useMemo(
    () => makeGetItemLayout({headerHeight, itemHeight, insertedComponentsHeight}),
    [count, headerHeight, itemHeight, insertedComponentsHeight],
  );
};
