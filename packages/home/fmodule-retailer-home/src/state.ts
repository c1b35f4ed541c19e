import type {EShippingMethodKind} from '@lmco/core-utils';
import type {AdsFlags} from '@lmco/fmodule-ads';
import type {Store} from '@lmco/smodule-stores';
import type {Department, ListedTaxon, StoreCatalogType} from '@lmco/smodule-taxons';
import {EStoreCatalogType} from '@lmco/smodule-taxons';

export type RecommendationsState = {
  readonly type: 'initialLoading' | 'loaded' | 'fail';
  readonly blocks: readonly {readonly id: number}[];
};

export type Data = {
  readonly useChosenStore: boolean;
  readonly selfModuleId: string;
  readonly catalogType: StoreCatalogType;
  readonly departments: readonly Department[] | null;
  readonly store: Store | null;
  readonly error: unknown;
  readonly shippingMethodKind: EShippingMethodKind;
  readonly isCartServiceEnabled: boolean;
  readonly isCSShippingMethodSwitcherLoading: boolean;
  readonly isUserAuthorized: boolean;
  readonly mainTaxons: readonly ListedTaxon[];
  readonly recsInstanceId: string | null;
  readonly recommendationsState: RecommendationsState;
  readonly adsHeaderFlags: AdsFlags | null;
  readonly adsCarouselFlags: AdsFlags;
  readonly adsShelfFlags: AdsFlags;
  readonly isPreAssembledCartEnabled: boolean;
  readonly dcsInstanceId?: string | undefined;
  /** Null when they couldn't start. */
  readonly entryPointInstanceId?: string | null;
  /** The same shop is looked for at another address, or by the other way of delivery. */
  readonly moving?: 'LOOKING' | 'CHOOSING' | undefined;
  /** Of the store whose catalogue was asked for last. */
  readonly loadedId?: number | undefined;
  /** A link leads to this category, which opens as soon as it is known. */
  readonly askedCategory?: number | undefined;
  /** Another page lies over this one: what is new waits until the customer is back. */
  readonly isCovered?: boolean;
  /** Hears of the customer, the order and the chosen store: once is enough. */
  readonly isSubscribed?: boolean;
};

export const EStateType = {
  /** The customer has no store yet. */
  NO_STORE: 'NO_STORE',
  /** The catalogue is on its way, and will say which of the two pages this is. */
  CATALOG_TYPE_SELECTION: 'CATALOG_TYPE_SELECTION',
  /** The catalogue is on its way, and will be a tree. */
  TREE_LOADING: 'TREE_LOADING',
  READY: 'READY',
  FAILED: 'FAILED',
  /** The address has changed: does the shop deliver there too? */
  MOVING: 'MOVING',
  NOT_HERE: 'NOT_HERE',
} as const;

export type State = {readonly type: (typeof EStateType)[keyof typeof EStateType]; readonly data: Data};

type Start = Pick<
  Data,
  'useChosenStore' | 'selfModuleId' | 'isCartServiceEnabled' | 'isPreAssembledCartEnabled'
>;

export const makeData = (start: Start): Data => ({
  ...start,
  catalogType: EStoreCatalogType.TREE,
  departments: null,
  store: null,
  error: null,
  shippingMethodKind: 'by_courier',
  isCSShippingMethodSwitcherLoading: true,
  isUserAuthorized: false,
  mainTaxons: [],
  recsInstanceId: null,
  recommendationsState: {type: 'initialLoading', blocks: []},
  adsHeaderFlags: null,
  adsCarouselFlags: {placement: 'BANNERS_RETAILER_MAIN', storeId: undefined},
  adsShelfFlags: {placement: 'SHELF_RETAILER_MAIN', storeId: undefined},
});

export const update = ({type, data}: State, fields: Partial<Data>, newType = type): State => ({
  type: newType,
  data: {...data, ...fields},
});
