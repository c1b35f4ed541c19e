import type {SortOption} from '@lmco/smodule-product-facets';
import type {ProductListFetchParams, ProductsState} from '@lmco/smodule-product-list-paginator';
import type {HeaderState} from './header/state';

export type ProductSelectionState = ProductsState & {
  readonly fetchParams: ProductListFetchParams;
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
  readonly instanceIdFiltersModule: string;
  readonly isBmplDiscountEnabled: boolean;
  readonly isDisableAllOV: boolean;
  /** Small cards, three in a row. */
  readonly isAdsThreeGoodsCollection: boolean;
};
