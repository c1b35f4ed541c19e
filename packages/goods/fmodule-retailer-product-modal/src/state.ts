import type {Product, ProductCardData} from '@lmco/smodule-products';
import type {Retailer, RetailerAppearance, Store, storeParamsMapper} from '@lmco/smodule-stores';

export type RetailerViewData = {
  readonly name: string;
  readonly appearance: RetailerAppearance | null;
};

/** What the screen shows. */
export type ShownState = {
  readonly storeId: number;
  readonly isProductCardRedesign: boolean;
  readonly retailer: Retailer | undefined;
  readonly products: readonly Product[];
  /** Roubles, for all packs of these products in the cart. */
  readonly totalAll: number;
  readonly retailerViewData: RetailerViewData | undefined;
  readonly isLoading: boolean;
  readonly selfModuleId: string;
  readonly mainRecommendationsModuleId: string | undefined;
  readonly cartRecommendationsModuleId: string;
  readonly recommendationsProducts: readonly Product[];
  readonly recommendationsProductsViewData: readonly ProductCardData[];
  /** "45–75 мин"; nothing while nobody brings anything. */
  readonly nearestDeliveryTime: string | undefined;
  readonly additionalStoreParams: ReturnType<typeof storeParamsMapper> | undefined;
  readonly isShowRecs: boolean;
};

export type State = ShownState & {
  readonly store: Store | undefined;
  /** The cart is being read: further changes needn't ask for it too. */
  readonly isCartAwaited: boolean;
  /** A second press must not go back twice. */
  readonly isLeaving: boolean;
  /** Nobody has named a list of recommendations: the modal runs one of its own, and ends it. */
  readonly ownRecommendationsId?: string | undefined;
};

export const selectShownState = (state: State): ShownState => {
  const {store: _, isCartAwaited: __, isLeaving: ___, ownRecommendationsId: ____, ...shown} = state;
  return shown;
};
