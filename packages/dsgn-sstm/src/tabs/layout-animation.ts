import type {RefObject} from 'react';

/** Which rows a new list has gained and lost, by their unique ids. */
export interface RowChanges {
  readonly added: readonly string[];
  readonly removed: readonly string[];
}

// Awaits its feature: fmodule-cart, whose rows know which changes are worth a motion. Until then rows jump.
export const useLayoutAnimation = (
  _changes: RowChanges | undefined,
  _list: RefObject<unknown> | undefined,
): void => {};
