import type {RefObject} from 'react';

/** Which rows a new list has gained and lost, by their unique ids. */
export interface RowChanges {
  readonly added: readonly string[];
  readonly removed: readonly string[];
}

// Awaits its feature: the rows of the cart, which know what of a change is worth a motion. Until then rows jump.
export const useLayoutAnimation = (
  _changes: RowChanges | undefined,
  _list: RefObject<unknown> | undefined,
): void => {};
