import {type RefObject, useRef} from 'react';
import {animateNextLayout} from './next-layout';
import {NEXT_LAYOUT_MS} from './next-layout.types';

/** Which rows a new list has gained and lost, by their unique ids. */
export interface RowChanges {
  readonly added: readonly string[];
  readonly removed: readonly string[];
}

const RECOMMENDATION = 'recs';
const PICKUP_ITEM = 'pickup_small_cart_item';

const allBeginWith = (ids: readonly string[], prefix: string) => ids.every(id => id.startsWith(prefix));

/** Recommendations that take each other's places, and rows that leave the card of a pickup section, don't move. */
export const isWorthMotion = ({added, removed}: RowChanges): boolean => {
  if (added.length === 0 && removed.length === 0) return false;
  if (removed.length > 0 && allBeginWith(removed, PICKUP_ITEM)) return false;
  const isSwap = added.length > 0 && removed.length > 0;
  return !(isSwap && allBeginWith([...added, ...removed], RECOMMENDATION));
};

interface RecyclingList {
  prepareForLayoutAnimationRender?: () => void;
}

/** Lets rows glide to their new places. A change that comes while others still move is shown at once. */
export const useLayoutAnimation = (
  changes: RowChanges | undefined,
  list: RefObject<unknown> | undefined,
): void => {
  const shown = useRef<{changes: RowChanges | undefined}>(undefined);
  const isMoving = useRef(false);
  if (shown.current?.changes === changes && shown.current) return;
  const isFirstList = !shown.current;
  shown.current = {changes};
  if (isFirstList || isMoving.current || !changes || !isWorthMotion(changes)) return;
  isMoving.current = true;
  // The platform tells no end where the customer wants no motion.
  setTimeout(() => {
    isMoving.current = false;
  }, NEXT_LAYOUT_MS);
  // It must know before the new rows are laid out, so this can't wait for an effect.
  (list?.current as RecyclingList | null | undefined)?.prepareForLayoutAnimationRender?.();
  animateNextLayout();
};
