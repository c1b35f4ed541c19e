import {type SharedValue, scheduleOnRN, useAnimatedReaction} from '@lmco/core-animation/views';
import type {ProductListEntity} from '@lmco/smodule-product-list-paginator';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useCallback, useEffect} from 'react';
import {DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT} from '../constants';

type Row = readonly ProductListEntity[];

/** Time after which the first visible products count as seen. */
const FIRST_VIEW_DELAY_MS = 500;
const SCROLL_STEP = DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT / 2;

type Props = {
  readonly rows: readonly Row[];
  readonly list: RefObject<FlashListRef<Row> | null>;
  readonly scrollY: SharedValue<number>;
  readonly onSeen: (productIds: readonly string[]) => void;
};

/** Reports which cards are visible. Only mounted while there are advertised products to report. */
export const ProductViewsReporter = ({rows, list, scrollY, onSeen}: Props) => {
  const reportVisibleProducts = useCallback(() => {
    const {current} = list;
    const {startIndex, endIndex} = current?.computeVisibleIndices() ?? {startIndex: 0, endIndex: -1};
    const last = current?.getLayout(endIndex);
    const bottom = current ? current.getAbsoluteLastScrollOffset() + current.getWindowSize().height : 0;
    // The last row counts as seen when half of it is visible.
    const isLastSeen = last !== undefined && last.y + last.height / 2 <= bottom;
    const visibleRows = rows.slice(Math.max(startIndex, 0), endIndex + (isLastSeen ? 1 : 0));
    if (visibleRows.length > 0) onSeen(visibleRows.flatMap(row => row.flatMap(({id}) => id ?? [])));
  }, [rows, list, onSeen]);
  useEffect(() => {
    const timer = setTimeout(reportVisibleProducts, FIRST_VIEW_DELAY_MS);
    return () => clearTimeout(timer);
  }, [reportVisibleProducts]);
  useAnimatedReaction(
    () => Math.floor(scrollY.value / SCROLL_STEP),
    (step, before) => {
      if (before !== null && step !== before) scheduleOnRN(reportVisibleProducts);
    },
  );
  return null;
};
