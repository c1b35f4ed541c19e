import type {ProductListFetchParams, ProductsState} from '@lmco/smodule-product-list-paginator';

/** With what a selection is opened. */
export type ProductSelectionFlags = {readonly productSelectionId: string};

// Awaits its feature: fmodule-ads-product-selection itself, whose other fields join these.
export type ProductSelectionState = ProductsState & {
  readonly fetchParams: Pick<ProductListFetchParams, 'storeId'>;
  /** The products that the analytics have heard of. */
  readonly viewableItemsKeys: Readonly<Record<string, true>>;
};
