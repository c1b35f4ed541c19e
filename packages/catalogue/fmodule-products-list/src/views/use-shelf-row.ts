import type {ProductListEntity} from '@lmco/smodule-product-list-paginator';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useEffect, useMemo, useState} from 'react';

type Row = readonly ProductListEntity[];

/** The first rows are always products, however high the window is. */
const MIN_SHELF_ROW = 2;

/**
 * Inserts the shelf of advertised products between the rows. It goes right below the rows that are visible
 * when it has loaded, and stays there, so that nothing moves under the customer's finger.
 */
export const useRowsWithAdsShelf = (
  rows: readonly Row[] | undefined,
  shelfId: string | undefined,
  list: RefObject<FlashListRef<Row> | null>,
): readonly Row[] | undefined => {
  const [place, setPlace] = useState<number>();
  const canShowShelf = shelfId !== undefined && rows !== undefined;
  useEffect(() => {
    if (canShowShelf)
      setPlace(Math.max((list.current?.computeVisibleIndices()?.endIndex ?? 0) + 1, MIN_SHELF_ROW));
    else setPlace(undefined);
  }, [canShowShelf, list]);
  return useMemo(() => {
    if (!rows || !shelfId || place === undefined) return rows;
    return [...rows.slice(0, place), [{type: 'ads', id: shelfId, instanceId: shelfId}], ...rows.slice(place)];
  }, [rows, shelfId, place]);
};
