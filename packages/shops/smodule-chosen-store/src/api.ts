import {CartService} from '@lmco/cart-service';
import type {Env, Invoker, StateSource, Subscriber} from '@lmco/core-runtime';
import {createReaction, disposeReaction, stateProvider, waitUntil} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {areShipAddressesEqual, EShippingMethodKind, Observable} from '@lmco/core-utils';
import {getCurrentOrderFromEnv, getLastShippingAddress} from '@lmco/smodule-current-order';
import {chosenStore, instanceModuleId} from './ids';
import type {LinkedStore, PickupStoreCommit, StoreChoice, StoreCommit, StoreSelection} from './messages';
import {msgs} from './messages';
import type {ChosenStore} from './records';

export const publicChosenStoreApi = {
  /**
   * Has the cart go to the address by the method, makes the store the chosen one and opens its page. One selection runs
   * at a time: another one is refused at once. The invoker is answered exactly once; the customer has been told of a
   * failure then.
   */
  selectStore: (choice: StoreChoice, invoker?: Invoker<StoreSelection>) =>
    chosenStore.send(msgs.SELECT_STORE({...choice, invoker})),
  /** Chooses the retailer's store at the address and opens its page for a link. */
  selectStoreWithInitialDeeplink: (link: LinkedStore) =>
    chosenStore.send(msgs.SELECT_STORE_WITH_INITIAL_DEEPLINK(link)),
  /** Makes the store the chosen one and leaves the cart as it is. */
  commitStoreSelection: (commit: StoreCommit) =>
    chosenStore.send(msgs.COMMIT_STORE_SELECTION({...commit, isOwn: true})),
  commitPickupStoreSelection: (commit: PickupStoreCommit) =>
    chosenStore.send(msgs.COMMIT_PICKUP_STORE_SELECTION({...commit, isOwn: true})),
  /** Asks for the chosen store's terms again; its subscribers hear of them if they have changed. */
  refreshChosenStore: () => chosenStore.send(msgs.refreshChosenStore()),
  resetChosenStore: () => chosenStore.send(msgs.RESET_CHOSEN_STORE()),

  // Subscribers get their message without data, and read the state.
  subscribeToChosenStore: (subscriber: Subscriber) => chosenStore.send(msgs.SUBSCRIBE_TO_STORE(subscriber)),
  subscribeToChosenStoreId: (subscriber: Subscriber) =>
    chosenStore.send(msgs.SUBSCRIBE_TO_STORE_ID(subscriber)),
  subscribeToLastChosenStores: (subscriber: Subscriber) =>
    chosenStore.send(msgs.SUBSCRIBE_TO_LAST_STORES(subscriber)),
  unsubscribeFromChosenStoreId: (moduleId: string) => chosenStore.send(msgs.UNSUBSCRIBE({moduleId})),
};

export const spawnChosenStore = chosenStore.spawn;

/** The step of the start that begins the service. */
export const makeSharedChosenStore = () => ({
  id: instanceModuleId,
  run: (resolve: () => void): void => {
    void spawnChosenStore();
    resolve();
  },
});

export const getChosenStoreFromEnv = (from: StateSource): ChosenStore | undefined =>
  chosenStore.read(from)?.chosenStore;
export const getCurrentStore = getChosenStoreFromEnv;

export const getChosenStoreIdFromEnv = (from: StateSource): number | null =>
  chosenStore.read(from)?.chosenStoreId || null;

/** A store is about to be the chosen one: it is still looked for, or the order is moving to it. */
export const isStoreAwaited = (from: StateSource): boolean => {
  const state = chosenStore.read(from);
  return state !== undefined && (state.isStoreSelectionProcessing || state.link !== undefined);
};

export const isLinkUnserved = (from: StateSource): boolean => chosenStore.read(from)?.isLinkUnserved ?? false;

/** The chosen store now, and every other one. */
export const getChosenStoreObservable = (
  source: StateSource = stateProvider,
): Observable<ChosenStore | undefined> =>
  new Observable(({next}) => {
    let known: ChosenStore | undefined | null = null;
    const reaction = createReaction(() => {
      const store = getChosenStoreFromEnv(source);
      if (store === known) return;
      known = store;
      next(store);
    });
    return () => disposeReaction(reaction);
  });

/** For code that waits for a promise: leaves the cart and the page as they are. Gives whether it worked. */
export const setSelectedStoreById = async (
  storeId: number | string,
  analyticsParams?: StoreCommit['analyticsParams'],
): Promise<boolean> => {
  const [, store] = await spawnChosenStore();
  const id = Number(storeId);
  const commit = {storeId: id, needNavigateToDetails: false, isOwn: true, analyticsParams};
  store.syncDispatch(msgs.COMMIT_STORE_SELECTION(commit));
  const {chosenStoreId} = await waitUntil(store, state => state.commit === undefined);
  return chosenStoreId === id;
};

/** The cart has taken a shop's goods to another of its stores: whoever looks at the shop goes along, and the page stays. */
export const followCartToStore = (storeId: number, isPickup: boolean): void => {
  const store = getChosenStoreFromEnv(stateProvider);
  const shipAddress = CartService.getCurrentAddress();
  const isSameShop = store?.retailerId === CartService.getRetailerByStoreId(storeId)?.id;
  if (!store || !isSameShop || store.serverId === storeId || !shipAddress) return;
  const commit = {storeId, needNavigateToDetails: false, isOwn: true};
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

/** Where the order goes, whichever engine keeps it. */
export const getLastShipAddressFromEnv = getLastShippingAddress;

export const isTheSameShippingAddress = (
  env: Pick<Env, 'state'>,
  address: ShipAddress | null | undefined,
): boolean => areShipAddressesEqual(getLastShippingAddress(env), address);

const readShippingMethod = (env: Pick<Env, 'state'>): string | undefined =>
  CartService.isEnabled
    ? CartService.getCurrentShippingMethodKind()?.toLowerCase()
    : getCurrentOrderFromEnv(env)?.shippingMethodKind;

export const isTheSameShippingMethod = (env: Pick<Env, 'state'>, method: EShippingMethodKind): boolean =>
  (readShippingMethod(env) ?? EShippingMethodKind.COURIER) === method;

/** How the goods of a store reach the customer, whichever store they look at. */
export const getShippingMethodOf = (env: Pick<Env, 'state'>, storeId: number): EShippingMethodKind => {
  const order = CartService.isEnabled ? undefined : getCurrentOrderFromEnv(env);
  const method = CartService.isEnabled
    ? CartService.getShippingMethodKindOf(storeId)?.toLowerCase()
    : order?.shipments.some(shipment => shipment.storeId === storeId) && order.shippingMethodKind;
  return method === EShippingMethodKind.PICKUP ? EShippingMethodKind.PICKUP : EShippingMethodKind.COURIER;
};

/** "chosenStoreService" of the app's services, for views and for those who make events. */
export const createDeprecatedApi = () => ({
  state: {deref: () => chosenStore.read(stateProvider)},
  resetChosenStoreId: () => chosenStore.dispatch(msgs.RESET_CHOSEN_STORE()),
});
