import type {ProductsState} from '@lmco/smodule-product-list-paginator';
import type {takeStoresFromShelves} from '@lmco/smodule-shelves';

export type CollectionStore = ReturnType<typeof takeStoresFromShelves>[number];

export type State = {
  readonly name: string;
  /** Those that have goods of the collection. */
  readonly stores: readonly CollectionStore[];
  /** Whose goods show. */
  readonly storeId: number;
  /** Its goods, with those who follow them. */
  readonly productsState: ProductsState;
  /** An instance for each store: the same goods have other badges there. */
  readonly instanceIdBadgesModule: string;
  /** Of the last request. */
  readonly requestKey: string;
  /** More goods couldn't come; the end of the list asks for them no more by itself. */
  readonly isNextPageFailed?: boolean;
  /** So many goods of the store have been seen. */
  readonly seenCount: number;
  readonly isCartServiceEnabled: boolean;
  readonly isBmplDiscountEnabled: boolean;
  readonly isDisableAllOV: boolean;
};
