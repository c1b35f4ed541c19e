import type {Product} from '@lmco/smodule-products';

/** A store by its number at the service. */
export type Pharmacy = {readonly id: number};

export type ProductsShelf = {
  readonly id: string;
  readonly title: string;
  readonly store: Pharmacy & {readonly name: string};
  readonly products: readonly Product[];
};

/** What lies in the cart and whose age is known isn't here: each card follows them by itself. */
export type State = {
  readonly shelves: readonly ProductsShelf[];
  /** The one that the customer has used last. */
  readonly selectedShelf: ProductsShelf | null;
  /** Shelves that have been reported as seen. */
  readonly seen: readonly string[];
};

export const initState = (shelves: readonly ProductsShelf[]): State => ({
  shelves,
  selectedShelf: null,
  seen: [],
});

export const updateSelectedShelfState = (state: State, selectedShelf: ProductsShelf): State => ({
  ...state,
  selectedShelf,
});
