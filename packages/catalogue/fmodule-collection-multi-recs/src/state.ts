import type {ProductsState} from '@lmco/smodule-product-list-paginator';
import type {takeStoresFromShelves} from '@lmco/smodule-shelves';

export type CollectionStore = ReturnType<typeof takeStoresFromShelves>[number];

export type State = {
  readonly name: string;
  /** Stores that have products of the collection. */
  readonly stores: readonly CollectionStore[];
  /** Store whose products are shown. */
  readonly storeId: number;
  /** Products of the selected store, with the modules that subscribe to them. */
  readonly productsState: ProductsState;
  /** One instance for each store, because the same products have different badges there. */
  readonly instanceIdBadgesModule: string;
  /** Key of the last request. */
  readonly requestKey: string;
  /** The next page has failed to load. Reaching the end of the list doesn't retry it. */
  readonly isNextPageFailed?: boolean;
  /** Number of the store's products that the customer has seen. */
  readonly seenCount: number;
  readonly isCartServiceEnabled: boolean;
  readonly isBmplDiscountEnabled: boolean;
  readonly isDisableAllOV: boolean;
};
