import type {Effects} from '@lmco/core-runtime';
import {dcsStorage} from './ids';
import type {ListedStore} from './listed';
import {toSavedConditions} from './listed';
import type {Msg, Refresh} from './messages';
import {msgs} from './messages';
import type {StoreTermsSubscriber} from './types';

/** Starts the service if it doesn't run yet. */
const send = (msg: Msg): Effects => [dcsStorage.start(), dcsStorage.send(msg)];

export const publicDCSStorageApi = {
  /**
   * Subscribes to a store's terms. The subscriber gets them at once, and whenever the cart, its address or
   * its delivery method changes.
   */
  subscribeToStore: (subscriber: StoreTermsSubscriber) => send(msgs.subscribeStore(subscriber)),
  /** Ends all subscriptions of a module. A disposed module doesn't need this. */
  unsubscribeFromStore: (moduleId: string) => send(msgs.unsubscribeStore({moduleID: moduleId})),
  /**
   * Requests a store's terms if they are missing or stale, or in any case with `force`. The invoker is
   * answered once.
   */
  refreshStoreConditions: (refresh: Refresh) => send(msgs.refreshStoreConditions(refresh)),
  /**
   * Stores the terms that a list of stores contains, so that a store that is opened from the list shows the
   * same ones at once. Doesn't start the service, because the first screen has its terms without it.
   */
  setStoreConditionsFromStores: (stores: readonly ListedStore[]): Effects =>
    dcsStorage.send(msgs.setStoreConditions(toSavedConditions(stores))),
  setStoreConditionsFromRestaurants: (restaurants: readonly ListedStore[]) =>
    publicDCSStorageApi.setStoreConditionsFromStores(restaurants),
  /** Accepts the response for the shelves as it is. */
  setStoreConditionsFromShelves: ({shop}: {readonly shop: readonly ListedStore[]}) =>
    publicDCSStorageApi.setStoreConditionsFromStores(shop),
};

export const publicCompatDCSStorageApi = {moduleId: dcsStorage.id, spawn: dcsStorage.spawn};

/** The start-up step that starts the storage, with the terms of stores that were listed before. */
export const makeSharedDCSStorage = (getListedStores: () => readonly ListedStore[] = () => []) => ({
  id: publicCompatDCSStorageApi.moduleId,
  run: (resolve: () => void): void => {
    void dcsStorage
      .spawn()
      .then(() => dcsStorage.dispatch(msgs.setStoreConditions(toSavedConditions(getListedStores()))));
    resolve();
  },
});
