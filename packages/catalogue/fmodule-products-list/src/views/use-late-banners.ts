import type {ProductListEntity} from '@lmco/smodule-product-list-paginator';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useMemo, useState} from 'react';

type Row = readonly ProductListEntity[];

/**
 * Leaves out banners that load only after the customer has scrolled to their place, because they would move
 * the visible products.
 */
export const useRowsWithoutLateBanners = (
  rows: readonly Row[] | undefined,
  list: RefObject<FlashListRef<Row> | null>,
): readonly Row[] | undefined => {
  /** Whether each banner was late, by its id. */
  const [lateness] = useState(() => new Map<string, boolean>());
  return useMemo(
    () =>
      rows?.filter(([first], index) => {
        if (first?.type !== 'ads' || !first.id) return true;
        if (!lateness.has(first.id)) {
          const lastVisible = list.current?.computeVisibleIndices().endIndex ?? -1;
          lateness.set(first.id, index <= lastVisible);
        }
        return !lateness.get(first.id);
      }),
    [rows, list, lateness],
  );
};
