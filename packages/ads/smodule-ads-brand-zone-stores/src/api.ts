import type {Env, StateProvider} from '@lmco/core-runtime';
import {brandZoneStores} from './ids';
import type {ListedStores} from './messages';
import {brandZoneStoresMsgs as msgs} from './messages';

export const publicBrandZoneStoresApi = {
  /** Starts the module that finds out which visible stores have a brand zone. */
  start: () => brandZoneStores.start(),
  updateDeliveryStores: (stores: ListedStores) => brandZoneStores.send(msgs.updateDeliveryStores(stores)),
  /** Called by lists of pickup stores, with the stores that the customer sees. */
  updatePickUpStores: (stores: ListedStores) => brandZoneStores.send(msgs.updatePickUpStores(stores)),
};

export const spawnAdsBrandZoneStoresModule = brandZoneStores.spawn;

const NONE: readonly number[] = [];

export const selectStoresWithBrandZoneFromEnv = (env: Pick<Env, 'state'>): readonly number[] =>
  brandZoneStores.read(env)?.storesWithBrandZone ?? NONE;

export const selectStoresWithBrandZoneFromStateProvider = (provider: StateProvider): readonly number[] =>
  brandZoneStores.read(provider)?.storesWithBrandZone ?? NONE;
