import {CartService} from '@lmco/cart-service';
import type {Env, StateSource} from '@lmco/core-runtime';
import {createReaction, disposeReaction, stateProvider, waitUntil} from '@lmco/core-runtime';
import {Observable} from '@lmco/core-utils';
import {getChosenStoreFromEnv, getChosenStoreIdFromEnv, spawnChosenStore} from './api';
import {chosenStore} from './ids';
import type {StoreCommit} from './messages';
import {msgs} from './messages';
import type {ChosenStore} from './records';

/** Emits the chosen store now, and after each change. */
export const getChosenStoreObservable = (
  source: StateSource = stateProvider,
): Observable<ChosenStore | undefined> =>
  new Observable(({next}) => {
    let lastStore: ChosenStore | undefined | null = null;
    const reaction = createReaction(() => {
      const store = getChosenStoreFromEnv(source);
      if (store === lastStore) return;
      lastStore = store;
      next(store);
    });
    return () => disposeReaction(reaction);
  });

/**
 * Selects a store without changing the cart or the screen, for code that needs a promise. Resolves to whether
 * it has worked.
 */
export const setSelectedStoreById = async (
  storeId: number | string,
  analyticsParams?: StoreCommit['analyticsParams'],
): Promise<boolean> => {
  const [, store] = await spawnChosenStore();
  const id = Number(storeId);
  const commit = {storeId: id, needNavigateToDetails: false, isIndependent: true, analyticsParams};
  store.syncDispatch(msgs.COMMIT_STORE_SELECTION(commit));
  const {chosenStoreId} = await waitUntil(store, state => state.commit === undefined);
  return chosenStoreId === id;
};

/**
 * Called when the cart has moved a retailer's products to another store. Selects that store if the customer
 * is in this retailer's store, without changing the screen.
 */
export const selectStoreAfterCartMove = (storeId: number, isPickup: boolean): void => {
  const store = getChosenStoreFromEnv(stateProvider);
  const shipAddress = CartService.getCurrentAddress();
  const isSameShop = store?.retailerId === CartService.getRetailerByStoreId(storeId)?.id;
  if (!store || !isSameShop || store.serverId === storeId || !shipAddress) return;
  const commit = {storeId, needNavigateToDetails: false, isIndependent: true};
  chosenStore.dispatch(
    isPickup
      ? msgs.COMMIT_PICKUP_STORE_SELECTION({...commit, shipAddress})
      : msgs.COMMIT_STORE_SELECTION(commit),
  );
};

const isRestaurant = (store: ChosenStore | undefined): boolean => store?.vertical === 'restaurant';

export const getChosenStoreProps = (
  env: Pick<Env, 'state'>,
): {readonly currentStoreId: number; readonly isRte: boolean} | null => {
  const currentStoreId = getChosenStoreIdFromEnv(env);
  return currentStoreId === null ? null : {currentStoreId, isRte: isRestaurant(getChosenStoreFromEnv(env))};
};

export const getChosenState = (
  env: Pick<Env, 'state'>,
): {readonly currentStore: ChosenStore; readonly isRte: boolean} | null => {
  const currentStore = getChosenStoreFromEnv(env);
  return currentStore ? {currentStore, isRte: isRestaurant(currentStore)} : null;
};
