import type {Effects} from '@lmco/core-runtime';
import {dcsStorage} from './ids';
import type {ListedStore} from './listed';
import {toSavedConditions} from './listed';
import type {Msg, Refresh} from './messages';
import {msgs} from './messages';
import type {StoreTermsSubscriber} from './types';

/** Whoever needs it first also starts it. */
const send = (msg: Msg): Effects => [dcsStorage.start(), dcsStorage.send(msg)];

export const publicDCSStorageApi = {
  /** Follows a store's terms: its news comes at once, and with every change of the cart, its address and its method. */
  subscribeToStore: (subscriber: StoreTermsSubscriber) => send(msgs.subscribeStore(subscriber)),
  /** Ends all subscriptions of a module. One that is disposed needn't say so. */
  unsubscribeFromStore: (moduleId: string) => send(msgs.unsubscribeStore({moduleID: moduleId})),
  /** Asks for a store's terms if they are missing or stale, or in any case with `force`. The invoker is answered once. */
  refreshStoreConditions: (refresh: Refresh) => send(msgs.refreshStoreConditions(refresh)),
  /**
   * Keeps the terms that a list of stores brings along, so that whoever opens one of them reads the same at once. No
   * reason to start it: the first screen has its terms without.
   */
  setStoreConditionsFromStores: (stores: readonly ListedStore[]): Effects =>
    dcsStorage.send(msgs.setStoreConditions(toSavedConditions(stores))),
  setStoreConditionsFromRestaurants: (restaurants: readonly ListedStore[]) =>
    publicDCSStorageApi.setStoreConditionsFromStores(restaurants),
  /** Takes the shelves' answer as it is. */
  setStoreConditionsFromShelves: ({shop}: {readonly shop: readonly ListedStore[]}) =>
    publicDCSStorageApi.setStoreConditionsFromStores(shop),
};

export const publicCompatDCSStorageApi = {moduleId: dcsStorage.id, spawn: dcsStorage.spawn};

/** The step of the start that begins the storage, with the stores that were listed before. */
export const makeSharedDCSStorage = (getListedStores: () => readonly ListedStore[] = () => []) => ({
  id: publicCompatDCSStorageApi.moduleId,
  run: (resolve: () => void): void => {
    void dcsStorage
      .spawn()
      .then(() => dcsStorage.dispatch(msgs.setStoreConditions(toSavedConditions(getListedStores()))));
    resolve();
  },
});
