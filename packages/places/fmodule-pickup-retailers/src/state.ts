import type {City} from '@lmco/smodule-pickup-city-select';
import type {Flags} from './ids';
import type {NearestRetailer, PickupLabel} from './server';

/** The store that the customer collects from now. */
export type CurrentStore = {
  readonly storeId: number;
  readonly retailerId: string;
  readonly address: string;
};

/** The place of a retailer that a list shows. */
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
  /** A list was opened whose customer is about to choose: that is reported once they see it. */
  readonly shouldEmitSelectionStarted: boolean;
  readonly selectedStoreInfo?: CurrentStore | undefined;
  readonly flags: Flags & {readonly isPickupMapInsteadShelfEnabled: boolean};
  readonly selectedPickupCity: City;
  /** The category by which the customer narrows the list. */
  readonly activeLabelCode?: string | undefined;
  readonly isLoading: boolean;
  readonly isSelecting: boolean;
  /** Advertising among the shops of a whole list. */
  readonly adsInstanceId?: string | undefined;
  /** How far down the customer has looked. */
  readonly viewedCount: number;
};

export type State = {readonly type: 'Initial' | 'Ready' | 'Error'; readonly data: Data};

type Start = Omit<Data, 'retailers' | 'retailerGroups' | 'labels' | 'shouldEmitSelectionStarted'>;

export const initialUpdater = (start: Start): State => ({
  type: 'Initial',
  data: {...start, retailers: [], retailerGroups: [], labels: [], shouldEmitSelectionStarted: false},
});

const makeStoreInfo = (item: ListItem, isCurrent: boolean, currentStore: CurrentStore | undefined) => {
  const nearest = item.type === 'RetailerGroup' ? item.nearest : undefined;
  return currentStore
    ? {isCurrent, storeId: currentStore.storeId, address: currentStore.address}
    : {...nearest, isCurrent};
};

/** A retailer shows the store that the customer has there, else its nearest one. */
const markCurrent = (items: readonly ListItem[], selected: CurrentStore | undefined): readonly ListItem[] =>
  items.map(item => {
    const isCurrent =
      selected !== undefined &&
      item.type === 'RetailerGroup' &&
      String(item.retailerId) === selected.retailerId;
    return {...item, storeInfo: makeStoreInfo(item, isCurrent, isCurrent ? selected : undefined)};
  });

/** After as many shops as a screen shows: whoever reads there isn't pushed away when it comes. */
const ADS_PLACE = 8;

const makeGroups = (
  retailers: readonly NearestRetailer[],
  selected: CurrentStore | undefined,
  adsInstanceId: string | undefined,
): readonly ListItem[] => {
  const groups = retailers.map(({id, store, ...retailer}): ListItem => {
    const nearest = {isCurrent: false, storeId: store?.id, address: store?.location?.fullAddress};
    return {...retailer, type: 'RetailerGroup', retailerId: id, nearest, storeInfo: nearest};
  });
  // Without a shop the list says so, and nothing else.
  if (adsInstanceId && groups.length > 0)
    groups.splice(ADS_PLACE, 0, {type: 'Ads', instanceId: adsInstanceId});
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
