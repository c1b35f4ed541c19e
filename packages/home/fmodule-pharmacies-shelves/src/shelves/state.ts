import type {Product} from '@lmco/smodule-products';

/** A store with its ID on the server. */
export type Pharmacy = {readonly id: number};

export type ProductsShelf = {
  readonly id: string;
  readonly title: string;
  readonly store: Pharmacy & {readonly name: string};
  readonly products: readonly Product[];
};

/** Doesn't contain the cart or the age confirmation, because each card subscribes to them itself. */
export type State = {
  readonly shelves: readonly ProductsShelf[];
  /** The shelf that the customer used last. */
  readonly selectedShelf: ProductsShelf | null;
  /** Shelves that have been reported as seen. */
  readonly seenShelves: readonly string[];
};

export const initState = (shelves: readonly ProductsShelf[]): State => ({
  shelves,
  selectedShelf: null,
  seenShelves: [],
});

export const updateSelectedShelfState = (state: State, selectedShelf: ProductsShelf): State => ({
  ...state,
  selectedShelf,
});
