import type {CartAddress} from '@lmco/cart-service';

/** How the customer gets the goods of the stores in a list. */
export type ListKind = 'delivery' | 'pickup';

type Lists = Readonly<Record<ListKind, readonly number[]>>;

export type PublicState = {
  /** Those of all lists that have room for a large advertisement. */
  readonly storesWithBrandZone: readonly number[];
};

export type State = {
  /** The stores that the customer sees. */
  readonly seen: Lists;
  readonly found: Lists;
  /** For which the stores were asked about. */
  readonly address: CartAddress | null;
};

export const selector = ({found}: State): PublicState => ({
  storesWithBrandZone: [...new Set([...found.delivery, ...found.pickup])],
});
