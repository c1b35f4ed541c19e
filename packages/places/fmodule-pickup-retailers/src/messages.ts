import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {City} from '@lmco/smodule-pickup-city-select';
import type {PickupStoreSelection} from '@lmco/smodule-pickup-store-select';
import type {NearestRetailersAnswer, PickupLabel} from './server';
import type {RetailerGroup} from './state';

type ViewableItems = {readonly viewableItems: readonly {readonly index?: number | null}[]};

export const msgs = m.messages({
  startLoading: m.payload('void'),
  refreshData: m.payload<Readonly<Record<string, unknown>>>(),
  selectStore: m.payload<{readonly storeId: number}>(),
  categoryFilterPress: m.payload<Pick<PickupLabel, 'code'>>(),
  cityChangeStarted: m.payload('void'),
  retailerSelected: m.payload<RetailerGroup>(),
  multiRetailSearchPressed: m.payload<Readonly<Record<string, unknown>>>(),
  navigateToMap: m.payload('void'),
  retailersListViewableItemsChanged: m.payload<ViewableItems>(),
  retailersLoaded: m.payload<HttpAnswer<NearestRetailersAnswer>>(),
  storeSelected: m.payload<PickupStoreSelection>(),
  cityChanged: m.payload<City>(),
  addressChanged: m.payload<ShipAddress | null>(),
  chosenStoreChanged: m.payload<unknown>(),
  adsSpawned: m.payload<SpawnAnswer<undefined>>(),
});
export type Msg = MessageOf<typeof msgs>;

export const {
  startLoading,
  refreshData,
  selectStore,
  categoryFilterPress,
  cityChangeStarted,
  retailerSelected,
  multiRetailSearchPressed,
} = msgs;
export const makeNavigateToMap = msgs.navigateToMap;
export const makeRetailersListViewableItemsChangedMsg = msgs.retailersListViewableItemsChanged;
