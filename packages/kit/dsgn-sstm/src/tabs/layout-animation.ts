import {type RefObject, useRef} from 'react';
import {animateNextLayout} from './next-layout';
import {NEXT_LAYOUT_MS} from './next-layout.types';

/** The unique ids of the rows that a new list has gained and lost. */
export interface RowChanges {
  readonly added: readonly string[];
  readonly removed: readonly string[];
}

const RECOMMENDATION_PREFIX = 'recs';
const PICKUP_ITEM_PREFIX = 'pickup_small_cart_item';

const allHavePrefix = (ids: readonly string[], prefix: string) => ids.every(id => id.startsWith(prefix));

/**
 * Recommendations that replace each other, and rows that leave the card of a pickup section, aren't animated.
 */
export const shouldAnimateRows = ({added, removed}: RowChanges): boolean => {
  if (added.length === 0 && removed.length === 0) return false;
  if (removed.length > 0 && allHavePrefix(removed, PICKUP_ITEM_PREFIX)) return false;
  const isSwap = added.length > 0 && removed.length > 0;
  return !(isSwap && allHavePrefix([...added, ...removed], RECOMMENDATION_PREFIX));
};

interface RecyclingList {
  prepareForLayoutAnimationRender?: () => void;
}

/** Animates rows to their new positions. Changes during a running animation are shown without one. */
export const useLayoutAnimation = (
  changes: RowChanges | undefined,
  list: RefObject<unknown> | undefined,
): void => {
  const shown = useRef<{changes: RowChanges | undefined}>(undefined);
  const isMoving = useRef(false);
  if (shown.current?.changes === changes && shown.current) return;
  const isFirstList = !shown.current;
  shown.current = {changes};
  if (isFirstList || isMoving.current || !changes || !shouldAnimateRows(changes)) return;
  isMoving.current = true;
  // A timer, because the platform reports no end if the customer has turned on reduced motion.
  setTimeout(() => {
    isMoving.current = false;
  }, NEXT_LAYOUT_MS);
  // The list must know this before it lays out the new rows, so it can't wait for an effect.
  (list?.current as RecyclingList | null | undefined)?.prepareForLayoutAnimationRender?.();
  animateNextLayout();
};
