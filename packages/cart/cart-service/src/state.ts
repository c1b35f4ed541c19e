import {convertCartDtoToCart} from './convert';
import type {ItemsState} from './items';
import {convertCartItems, makeItemsState} from './items';
import type {Operation} from './operations';
import type {Cart, CartAddress, CartCluster, CartExtended} from './records';
import type {CartDTO, CartExtendedDTO, RteExtension} from './server';

export type CartState = {
  /** The address of the last cart, which stays after a reset. */
  readonly lastAddress: CartAddress | null;
  readonly currentCartUuid: string | null;
  readonly cart: Cart | null;
  readonly cartExtended: CartExtended | null;
  readonly cartExtendedDTO: CartExtendedDTO | null;
};

export type QueueState = {readonly pending: readonly Operation[]; readonly current: Operation | null};

export type State = {readonly cart: CartState; readonly items: ItemsState; readonly queue: QueueState};

export const makeInitState = (lastAddress: CartAddress | null = null): State => ({
  cart: {lastAddress, currentCartUuid: null, cart: null, cartExtended: null, cartExtendedDTO: null},
  items: makeItemsState(),
  queue: {pending: [], current: null},
});

export type Updater<Value> = (value: Value) => Value;

/** Combines several updates into one. */
export const batch =
  <Value>(...updaters: readonly Updater<Value>[]): Updater<Value> =>
  value =>
    updaters.reduce((changed, update) => update(changed), value);

// The cart.

export const updateCartUuid =
  (currentCartUuid: string | null): Updater<CartState> =>
  state => ({...state, currentCartUuid});

export const updateLastAddress =
  (lastAddress: CartAddress | null): Updater<CartState> =>
  state => ({...state, lastAddress});

export const updateCart =
  (dto: CartDTO): Updater<CartState> =>
  state => {
    const cart = convertCartDtoToCart(dto);
    // Details of another cart don't apply to this one.
    const isKnown = state.cartExtended?.uuid === cart.uuid;
    return {
      lastAddress: cart.address ?? state.lastAddress,
      currentCartUuid: cart.uuid,
      cart,
      cartExtended: isKnown ? state.cartExtended : null,
      cartExtendedDTO: isKnown ? state.cartExtendedDTO : null,
    };
  };

export const updateCartAndExtendedCart =
  (dto: CartExtendedDTO): Updater<CartState> =>
  state => ({
    ...updateCart(dto)(state),
    cartExtended: convertCartDtoToCart(dto),
    cartExtendedDTO: dto,
  });

export const updateRTEExtension =
  (rteExtensions: readonly RteExtension[]): Updater<CartState> =>
  state => {
    const {cart, cartExtended, cartExtendedDTO} = state;
    return {
      ...state,
      cart: cart && {...cart, rteExtensions},
      cartExtended: cartExtended && {...cartExtended, rteExtensions},
      cartExtendedDTO: cartExtendedDTO && {
        ...cartExtendedDTO,
        cart: {...cartExtendedDTO.cart, rteExtensions: [...rteExtensions]},
      },
    };
  };

// Items.

export const updateCartItemsState =
  (dto: CartDTO): Updater<ItemsState> =>
  state => ({...state, ...convertCartItems(dto), cartUuid: dto.cart.uuid, isComplete: true, unanswered: []});

export const setItemsDirtyFlag =
  (isItemsDirty: boolean): Updater<ItemsState> =>
  state => ({...state, isItemsDirty});

export const setItemsProcessingFlag =
  (isItemsProcessing: boolean): Updater<ItemsState> =>
  state => ({...state, isItemsProcessing});

// The queue of operations.

export const addOperation =
  (operation: Operation): Updater<QueueState> =>
  state => ({...state, pending: [...state.pending, operation]});

export const startNextOperation = (): Updater<QueueState> => state => {
  const [current, ...pending] = state.pending;
  return state.current || !current ? state : {current, pending};
};

export const cleanCurrentOperation = (): Updater<QueueState> => state => ({...state, current: null});

// Selectors.

export const getCartUuid = ({cart}: State): string | null => cart.currentCartUuid;
export const getCartAddress = ({cart}: State): CartAddress | null => cart.cart?.address ?? null;
export const getLastCartAddress = ({cart}: State): CartAddress | null => cart.lastAddress;
export const getCurrentAddress = (state: State): CartAddress | null =>
  getCartAddress(state) ?? getLastCartAddress(state);
export const getExtendedCart = ({cart}: State): CartExtended | null => cart.cartExtended;
export const getStores = ({cart}: State): Cart['stores'] => cart.cart?.stores ?? [];
export const getRetailers = ({cart}: State): Cart['retailers'] => cart.cart?.retailers ?? [];
export const isItemsDirty = ({items}: State): boolean => items.isItemsDirty;
export const getLocalItemsState = ({items}: State): ItemsState['localCartItemsState'] =>
  items.localCartItemsState;

const BY_STORE = 'BY_STORE_ID';

export const isOfStore =
  (storeId: string) =>
  ({type, specification}: CartCluster): boolean =>
    type === BY_STORE && specification.storeId === storeId;

/**
 * Returns the store's part of the cart. The basic cart is enough for this, without the details for the cart
 * screen.
 */
export const getClusterByStoreId = ({cart}: State, storeId: string): CartCluster | undefined =>
  cart.cart?.clusters.find(isOfStore(storeId));

export const isQueued = ({queue}: State, type: Operation['type']): boolean =>
  [queue.current, ...queue.pending].some(operation => operation?.type === type);

export const hereIsNoCheckoutOperations = (state: State): boolean => !isQueued(state, 'go_to_checkout');

export type CheckoutEntry = {readonly clusterId: string};

/**
 * Whether the store's total of 0 is outdated, because the customer has added products since. The cart is
 * loaded again only after they were sent.
 */
const isZeroOutdated = ({localCartItemsState, serverTotals}: ItemsState, storeId: string): boolean => {
  const latest = serverTotals.get(storeId);
  return (
    latest !== undefined &&
    (latest.total > 0 || latest.items.get(storeId) !== localCartItemsState.get(storeId))
  );
};

/** Returns the parts of the cart that can be ordered, because something in them is still on sale. */
export const getClusterInfoForCheckout = (
  {cart: {cart}, items}: State,
  clustersIds: readonly string[],
): readonly CheckoutEntry[] =>
  (cart?.clusters ?? [])
    .filter(
      ({id, specification: {storeId}, aggregations}) =>
        clustersIds.includes(id) &&
        (aggregations.itemTotal > 0 || (storeId && isZeroOutdated(items, storeId))),
    )
    .map(({id}) => ({clusterId: id}));

export type DCSRequestParams = {readonly cartUuid?: string; readonly lat?: number; readonly lon?: number};

/** Returns the cart's parameters for requests of delivery conditions. */
export const getDCSRequestParams = (state: State): DCSRequestParams => {
  const address = getCurrentAddress(state);
  return {cartUuid: getCartUuid(state) ?? undefined, lat: address?.lat, lon: address?.lon};
};
