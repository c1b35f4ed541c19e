import type {SortOption} from '@lmco/smodule-product-facets';
import type {ProductListFetchParams, ProductsState} from '@lmco/smodule-product-list-paginator';
import type {HeaderState} from './header/state';

export type ProductSelectionState = ProductsState & {
  readonly fetchParams: ProductListFetchParams;
  /** The sort options. */
  readonly sort: readonly SortOption[];
  readonly headerState: HeaderState;
  /** The products that were already tracked. */
  readonly viewableItemsKeys: Readonly<Record<string, true>>;
  /** Whether the view of the selection was already tracked. */
  readonly isOnScreen: boolean;
  /** Key of the last request. */
  readonly requestKey: string;
  /** Whether the next page has failed to load. The list doesn't request it again by itself. */
  readonly isNextPageFailed: boolean;
  readonly instanceIdBadgesModule: string;
  readonly instanceIdFiltersModule: string;
  readonly isBmplDiscountEnabled: boolean;
  readonly isDisableAllOV: boolean;
  /** Small cards, three in a row. */
  readonly isAdsThreeGoodsCollection: boolean;
};
