import type {ListedTaxon} from '@lmco/smodule-taxons';

export type State = {
  readonly storeId: number;
  readonly taxonId: number;
  readonly selectedTaxon?: ListedTaxon | undefined;
  readonly parentTaxon?: ListedTaxon | undefined;
  readonly taxons: readonly ListedTaxon[];
  readonly isLoading: boolean;
  readonly isRefreshing: boolean;
  readonly hasFailed: boolean;
  readonly isPromocodeTimeredBannerVisible: boolean;
  /** Shows subcategories as circles, not as rows. */
  readonly isCatalogueCategoriesRedesign: boolean;
};

export const makeState = (storeId: number, taxonId: number): State => ({
  storeId,
  taxonId,
  taxons: [],
  isLoading: true,
  isRefreshing: false,
  hasFailed: false,
  isPromocodeTimeredBannerVisible: false,
  isCatalogueCategoriesRedesign: true,
});

type TaxonsData = Pick<State, 'parentTaxon' | 'selectedTaxon' | 'isLoading' | 'isRefreshing' | 'taxons'>;

export const updateTaxonsData = (
  state: State,
  {parentTaxon, selectedTaxon, isLoading, isRefreshing, taxons}: TaxonsData,
): State => ({...state, parentTaxon, selectedTaxon, isLoading, isRefreshing, taxons});

/** The request has ended without new data. */
export const emptyTaxonsState = (state: State): State => ({...state, isLoading: false, isRefreshing: false});

export const updatePromocodeBannerVisibility = (state: State, visible: boolean): State => ({
  ...state,
  isPromocodeTimeredBannerVisible: visible,
});
