import type {EShippingMethodKind} from '@lmco/core-utils';
import type {AdsFlags} from '@lmco/fmodule-ads';
import type {Store} from '@lmco/smodule-stores';
import type {Department, ListedTaxon, StoreCatalogType} from '@lmco/smodule-taxons';
import {EStoreCatalogType} from '@lmco/smodule-taxons';
import type {KnownRecBlocks} from './rec-blocks';

export type RecommendationsState = {
  readonly type: 'initialLoading' | 'loaded' | 'fail';
  readonly blocks: readonly {readonly id: number}[];
};

/** Data of the store that the page shows. */
export type Shop = {
  /** The store whose catalogue was requested last. */
  readonly storeId: number | undefined;
  /** `null` until known. */
  readonly store: Store | null;
  readonly catalogType: StoreCatalogType;
  readonly departments: readonly Department[] | null;
  readonly mainTaxons: readonly ListedTaxon[];
  readonly error: unknown;
  readonly dcsInstanceId?: string | undefined;
  readonly recsInstanceId: string | null;
  readonly recommendationsState: RecommendationsState;
  readonly adsCarouselFlags: AdsFlags;
  readonly adsShelfFlags: AdsFlags;
};

/** Initial data of a store, with nothing left of the previous one. */
export const makeShop = (storeId?: number): Shop => ({
  storeId,
  store: null,
  catalogType: EStoreCatalogType.TREE,
  departments: null,
  mainTaxons: [],
  error: null,
  recsInstanceId: null,
  recommendationsState: {type: 'initialLoading', blocks: []},
  adsCarouselFlags: {placement: 'BANNERS_RETAILER_MAIN', storeId},
  adsShelfFlags: {placement: 'SHELF_RETAILER_MAIN', storeId},
});

export type Data = {
  readonly shop: Shop;
  readonly useChosenStore: boolean;
  readonly selfModuleId: string;
  readonly shippingMethodKind: EShippingMethodKind;
  readonly isCartServiceEnabled: boolean;
  readonly isUserAuthorized: boolean;
  readonly isPreAssembledCartEnabled: boolean;
  /** From the customer's previous visits. `undefined` until read from the device. */
  readonly knownRecBlocks?: KnownRecBlocks;
  /** `null` if the entry points couldn't start. */
  readonly entryPointInstanceId?: string | null;
  /** Set while the same retailer's store is selected for another address or delivery method. */
  readonly storeSwitch?: 'LOOKING' | 'CHOOSING' | 'COLLECTING' | undefined;
  /** The category that a link leads to. It opens when the categories have loaded. */
  readonly requestedCategory?: number | undefined;
  /** Whether that category is opening. Until it covers this page, only a skeleton is visible here. */
  readonly isCategoryOpening: boolean;
  /** Whether another screen covers this one. Updates wait until the customer is back. */
  readonly isCovered?: boolean;
  /** Whether the module has subscribed to the customer, the order and the chosen store. */
  readonly isSubscribed?: boolean;
};

export const EStateType = {
  /** The customer has no store yet. */
  NO_STORE: 'NO_STORE',
  /** The catalogue is loading. It decides between the flat page and the page of categories. */
  CATALOG_TYPE_SELECTION: 'CATALOG_TYPE_SELECTION',
  /** The catalogue is loading, and the page of categories will show it. */
  TREE_LOADING: 'TREE_LOADING',
  READY: 'READY',
  FAILED: 'FAILED',
  NOT_HERE: 'NOT_HERE',
} as const;

export type State = {readonly type: (typeof EStateType)[keyof typeof EStateType]; readonly data: Data};

export const update = ({type, data}: State, fields: Partial<Data>, newType = type): State => ({
  type: newType,
  data: {...data, ...fields},
});

export const updateShop = (state: State, fields: Partial<Shop>, newType?: State['type']): State =>
  update(state, {shop: {...state.data.shop, ...fields}}, newType);
