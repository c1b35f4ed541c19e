import type {City} from '@lmco/smodule-pickup-city-select';
import type {Flags} from './ids';
import type {NearestRetailer, PickupLabel} from './server';

/** The store of the current pickup order. */
export type CurrentStore = {
  readonly storeId: number;
  readonly retailerId: string;
  readonly address: string;
};

/** The store that the list shows for a retailer. */
export type StoreInfo = {
  readonly isCurrent: boolean;
  readonly storeId?: number | undefined;
  readonly address?: string | undefined;
};

export type RetailerGroup = Omit<NearestRetailer, 'id' | 'store'> & {
  readonly type: 'RetailerGroup';
  readonly retailerId: number;
  readonly nearest: StoreInfo;
  readonly storeInfo: StoreInfo;
};

export type AdsItem = {
  readonly type: 'Ads';
  readonly instanceId: string;
  readonly storeInfo?: StoreInfo;
};

export type ListItem = RetailerGroup | AdsItem;

export type Data = {
  readonly retailers: readonly NearestRetailer[];
  readonly retailerGroups: readonly ListItem[];
  readonly labels: readonly PickupLabel[];
  /** Whether the start of a selection must be reported when the list becomes visible. */
  readonly shouldEmitSelectionStarted: boolean;
  readonly selectedStoreInfo?: CurrentStore | undefined;
  readonly flags: Flags & {readonly isPickupMapInsteadShelfEnabled: boolean};
  readonly selectedPickupCity: City;
  /** The category that the customer has chosen as a filter. */
  readonly activeLabelCode?: string | undefined;
  readonly isLoading: boolean;
  readonly isSelecting: boolean;
  /** Instance of the ads in the list. */
  readonly adsInstanceId?: string | undefined;
  /** How many items the customer has seen. */
  readonly viewedCount: number;
};

export type State = {readonly type: 'Initial' | 'Ready' | 'Error'; readonly data: Data};

type InitialData = Omit<Data, 'retailers' | 'retailerGroups' | 'labels' | 'shouldEmitSelectionStarted'>;

export const initialUpdater = (start: InitialData): State => ({
  type: 'Initial',
  data: {...start, retailers: [], retailerGroups: [], labels: [], shouldEmitSelectionStarted: false},
});

const makeStoreInfo = (item: ListItem, isCurrent: boolean, currentStore: CurrentStore | undefined) => {
  const nearest = item.type === 'RetailerGroup' ? item.nearest : undefined;
  return currentStore
    ? {isCurrent, storeId: currentStore.storeId, address: currentStore.address}
    : {...nearest, isCurrent};
};

/** Shows the current store of a retailer, or otherwise its nearest one. */
const markCurrent = (items: readonly ListItem[], selected: CurrentStore | undefined): readonly ListItem[] =>
  items.map(item => {
    const isCurrent =
      selected !== undefined &&
      item.type === 'RetailerGroup' &&
      String(item.retailerId) === selected.retailerId;
    return {...item, storeInfo: makeStoreInfo(item, isCurrent, isCurrent ? selected : undefined)};
  });

/** Ads are inserted below the visible items, so that nothing moves while the customer reads. */
const ADS_INDEX = 8;

const makeGroups = (
  retailers: readonly NearestRetailer[],
  selected: CurrentStore | undefined,
  adsInstanceId: string | undefined,
): readonly ListItem[] => {
  const groups = retailers.map(({id, store, ...retailer}): ListItem => {
    const nearest = {isCurrent: false, storeId: store?.id, address: store?.location?.fullAddress};
    return {...retailer, type: 'RetailerGroup', retailerId: id, nearest, storeInfo: nearest};
  });
  // An empty list shows only its message.
  if (adsInstanceId && groups.length > 0)
    groups.splice(ADS_INDEX, 0, {type: 'Ads', instanceId: adsInstanceId});
  return markCurrent(groups, selected);
};

export const updateData = ({type, data}: State, fields: Partial<Data>): State => ({
  type,
  data: {...data, ...fields},
});

export const loadedUpdater = ({data}: State, loaded: Partial<Data> & Pick<Data, 'retailers'>): State => ({
  type: 'Ready',
  data: {
    ...data,
    ...loaded,
    retailerGroups: makeGroups(loaded.retailers, data.selectedStoreInfo, data.adsInstanceId),
  },
});

export const adsUpdater = (state: State, adsInstanceId: string): State => {
  const {retailers, selectedStoreInfo} = state.data;
  return updateData(state, {
    adsInstanceId,
    retailerGroups: makeGroups(retailers, selectedStoreInfo, adsInstanceId),
  });
};

export const failedUpdater = ({data}: State): State => ({type: 'Error', data});

export const currentStoreUpdater = (state: State, selectedStoreInfo: CurrentStore | undefined): State =>
  updateData(state, {
    selectedStoreInfo,
    retailerGroups: markCurrent(state.data.retailerGroups, selectedStoreInfo),
  });
