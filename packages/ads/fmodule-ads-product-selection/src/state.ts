import type {ESortKey, SortOption} from '@lmco/smodule-product-facets';
import type {ProductsState} from '@lmco/smodule-product-list-paginator';
import type {HeaderState} from './header/state';

export type FetchParams = {
  readonly storeId: number | undefined;
  readonly productSelectionId: string;
  readonly sort: ESortKey;
};

export type ProductSelectionState = ProductsState & {
  readonly fetchParams: FetchParams;
  /** The ways to sort it. */
  readonly sort: readonly SortOption[];
  readonly headerState: HeaderState;
  /** The products that the analytics have heard of. */
  readonly viewableItemsKeys: Readonly<Record<string, true>>;
  /** Analytics know that the customer has seen the selection. */
  readonly isOnScreen: boolean;
  /** Of the last request. */
  readonly requestKey: string;
  /** More goods couldn't come; the end of the list asks for them no more by itself. */
  readonly isNextPageFailed: boolean;
  readonly instanceIdBadgesModule: string;
  readonly isBmplDiscountEnabled: boolean;
  readonly isDisableAllOV: boolean;
};
