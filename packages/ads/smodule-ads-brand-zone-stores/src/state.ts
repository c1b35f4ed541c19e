import type {CartAddress} from '@lmco/cart-service';

/** The delivery method of the stores in a list. */
export type ListKind = 'delivery' | 'pickup';

type Lists = Readonly<Record<ListKind, readonly number[]>>;

export type PublicState = {
  /** Stores from all lists that have a large banner. */
  readonly storesWithBrandZone: readonly number[];
};

export type State = {
  readonly seen: Lists;
  readonly found: Lists;
  /** The address for which the stores were requested. */
  readonly address: CartAddress | null;
};

export const selector = ({found}: State): PublicState => ({
  storesWithBrandZone: [...new Set([...found.delivery, ...found.pickup])],
});
