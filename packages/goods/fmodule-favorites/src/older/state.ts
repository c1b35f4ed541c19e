import type {EFavoritesState, ETabs, Favorite} from '@lmco/smodule-favorites';
import type {createProductOperationsModule, ProductOperationsState} from '@lmco/smodule-product-operations';

/** The cart model that is embedded in this one. */
export type ProductOperations = ReturnType<
  typeof createProductOperationsModule
>['Models']['ProductOperations'];
export type OperationsAction = Parameters<ReturnType<ProductOperations['create']>['update']>[0];

export type TabList = {
  readonly items: readonly Favorite[];
  /** `null` after the last page. */
  readonly nextPage: number | null;
  readonly more: 'idle' | 'loading' | 'failed';
};

export type State = {
  readonly type: EFavoritesState;
  readonly data: {
    readonly isAuthorized: boolean;
    /** The chosen store, whose products are shown. */
    readonly storeId: number | undefined;
    readonly error: unknown;
    readonly currentRoute: ETabs;
    readonly favorites: TabList;
    readonly purchased: TabList;
    /** Number of the latest request. Responses to earlier requests are ignored. */
    readonly request: number;
    readonly productOperations: ProductOperationsState;
  };
};

export const NO_LIST: TabList = {items: [], nextPage: null, more: 'idle'};
