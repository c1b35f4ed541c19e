/*
 * Defines every message that the screen's module can receive, together with its payload. They
 * cover the configuration, the life of the sections, presses and changes of the device or address.
 * `update` gets them as one union type.
 */
import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {PresentedStore} from '@lmco/fmodule-store-filtered-screen';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {SFSConfig} from '../config';
import type {SectionChange} from '../sections/section';

/**
 * A 'void' message is made without arguments, as in `msgs.clearRetailerListAddedItems()`, which
 * `refreshSection` dispatches along with each reload of the list.
 */
export const msgs = m.messages({
  recieveConfig: m.payload<HttpAnswer<SFSConfig>>(),
  reloadOnError: m.payload('void'),
  resetAllFilters: m.payload('void'),
  goBack: m.payload('void'),
  navigateToMultiRetailerSearch: m.payload('void'),
  changeAddressPressed: m.payload('void'),
  /** `extra` is the ID that the section has in the configuration. */
  subModuleSpawned: m.payload<SpawnAnswer<string>>(),
  subModuleGotUpdated: m.payload<SectionChange>(),
  loadMoreRetailerList: m.payload('void'),
  trackShopRenderedMsg: m.payload<{readonly store: PresentedStore; readonly index: number}>(),
  handleRefreshRetailerList: m.payload('void'),
  renewRetailerList: m.payload('void'),
  selectStoreWithAdultCheck: m.payload<PresentedStore>(),
  clearRetailerListAddedItems: m.payload('void'),
  adsModuleSpawned: m.payload<SpawnAnswer<string>>(),
  adsModuleVisibilityChanged: m.payload<boolean>(),
  addressChanged: m.payload<ShipAddress | null>(),
  appStateChanged: m.payload<AppStateChange>(),
  internetChanged: m.payload<InternetStatus>(),
});
/**
 * Derived from `msgs`, so a message added above becomes part of the union by itself.
 */
export type Msg = MessageOf<typeof msgs>;
