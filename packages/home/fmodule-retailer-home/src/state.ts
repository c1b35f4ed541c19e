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

/** What the page knows of the store that it shows. */
export type Shop = {
  /** Its catalogue was asked for last. */
  readonly storeId: number | undefined;
  /** None until it is known. */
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

/** Each store begins with this: nothing of another one is left. */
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
  /** Of the customer's former visits: none before they are read. */
  readonly knownRecBlocks?: KnownRecBlocks;
  /** Null when they couldn't start. */
  readonly entryPointInstanceId?: string | null;
  /** The same shop is looked for at another address, or by the other way of delivery. */
  readonly moving?: 'LOOKING' | 'CHOOSING' | 'COLLECTING' | undefined;
  /** A link leads to this category, which opens as soon as it is known. */
  readonly askedCategory?: number | undefined;
  /** It is opening: until it lies over this page, nothing else shows here. */
  readonly isCategoryOpening: boolean;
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
  NOT_HERE: 'NOT_HERE',
} as const;

export type State = {readonly type: (typeof EStateType)[keyof typeof EStateType]; readonly data: Data};

export const update = ({type, data}: State, fields: Partial<Data>, newType = type): State => ({
  type: newType,
  data: {...data, ...fields},
});

export const updateShop = (state: State, fields: Partial<Shop>, newType?: State['type']): State =>
  update(state, {shop: {...state.data.shop, ...fields}}, newType);
