import type {DeliveryAddress, ShipLoss} from '@lmco/cart-service';
import {CartService, MoveDeclinedError} from '@lmco/cart-service';
import type {AnswerType, Env, StateProvider} from '@lmco/core-runtime';
import {createReaction, disposeReaction, e, stateProvider} from '@lmco/core-runtime';
import type {EShippingMethodKind, ShipAddress} from '@lmco/core-utils';
import {areShipAddressesEqual} from '@lmco/core-utils';
import {FeatureFlagServiceInstance, STARTING_DISABLE_LOSSES_CHECK} from '@lmco/smodule-feature-flags';
import {currentOrder} from './ids';
import {msgs} from './messages';
import type {OrderClient} from './order/client';
import {t} from './texts';

/** What a move ends in. */
export type MoveAnswer = {
  readonly address: DeliveryAddress;
  readonly isMoved: boolean;
  /** What to tell the customer when it isn't; nothing when they have changed their mind. */
  readonly message: string;
};

export const effects = e.effects(
  {
    moveTo: e.payload<{
      readonly address: DeliveryAddress;
      /** What the customer has been told that they would lose by it. */
      readonly agreedLosses?: readonly ShipLoss[];
      readonly resultMsg?: AnswerType<MoveAnswer>;
    }>(),
    watchShipAddress: e.payload<{
      readonly resultMsg: AnswerType<ShipAddress | null>;
      /** Whoever has the order moved goes on first. */
      readonly isPatient?: boolean;
    }>(),
  },
  'smodule-current-order',
);

/** Has the order go to another address, whichever engine keeps it; begins one where there is none. Answers once. */
export const makeMoveToEffect = effects.moveTo;

/** Tells of every other place, until the asking instance ends. A changed flat is no news. */
export const makeWatchShipAddressEffect = effects.watchShipAddress;

const readAddress = (from: Pick<Env, 'state'> | StateProvider): DeliveryAddress | null =>
  CartService.isEnabled
    ? CartService.getCurrentAddress()
    : (currentOrder.read(from)?.data.lastShipAddress ?? null);

/** Where the order goes, or null as long as nothing is chosen. A view's selector that reads it runs again with news. */
export const getLastShippingAddress = (env: Pick<Env, 'state'>): DeliveryAddress | null => readAddress(env);
export const getCurrentOrderLastShipAddress = getLastShippingAddress;

/**
 * It is still that of a customer who has signed out: the device keeps nothing that tells of the place before the guest
 * begins something there.
 */
export const isPlaceLeftBehind = (env: Pick<Env, 'state'>): boolean =>
  CartService.isEnabled
    ? CartService.isAddressLeftBehind()
    : currentOrder.read(env)?.data.isLeftBehind === true;

export const readShipAddress = (): DeliveryAddress | null => readAddress(stateProvider);

/** Comes only while the cart service is off. */
export const loadClient = async (): Promise<OrderClient> =>
  (await import('./order/client')).OrderClient.shared;

/** The same at the start: asked of the service where the device doesn't know it. Fails when nobody can tell. */
export const loadShipAddress = async (): Promise<DeliveryAddress | null> =>
  CartService.isEnabled ? CartService.fetchAddress() : (await loadClient()).fetchAddress();

/** Notes where the order goes without asking the service. */
export const noteShipAddress = (address: DeliveryAddress): void =>
  currentOrder.dispatch(msgs.SET_ADDRESS({address}));

/** After a sign-out the guest begins an order where the customer was. */
export const createOrder = async (): Promise<void> => (await loadClient()).createOrder();

/** Brings the order up to date with the service; fails when it can't. */
export const syncCurrentOrder = async (): Promise<void> => (await loadClient()).sync();

export const moveTo = async (
  address: DeliveryAddress,
  agreedLosses: readonly ShipLoss[] = [],
): Promise<MoveAnswer> => {
  try {
    if (agreedLosses.length > 0) CartService.noteConsent(agreedLosses);
    await (CartService.isEnabled ? CartService.moveTo(address) : (await loadClient()).moveTo(address));
    return {address, isMoved: true, message: ''};
  } catch (error) {
    return {address, isMoved: false, message: error instanceof MoveDeclinedError ? '' : t('notMoved')};
  }
};

export const watchShipAddress = (tell: (address: ShipAddress | null) => void): (() => void) => {
  let known = readShipAddress();
  const reaction = createReaction(() => {
    const address = readShipAddress();
    if (address === known || areShipAddressesEqual(address, known)) return;
    known = address;
    tell(address);
  });
  return () => disposeReaction(reaction);
};

/** What would leave the cart at another address; fails when nobody can tell. */
export const getLosses = async (
  address: ShipAddress,
  shippingMethodKind: EShippingMethodKind,
  pickupStoreId?: string | number,
  flags: Pick<typeof FeatureFlagServiceInstance, 'getFeatureState'> = FeatureFlagServiceInstance,
): Promise<readonly ShipLoss[]> => {
  if (flags.getFeatureState(STARTING_DISABLE_LOSSES_CHECK).enabled) return [];
  return CartService.isEnabled
    ? CartService.getLosses(address, shippingMethodKind, pickupStoreId)
    : (await loadClient()).getLosses({address, shippingMethodKind, pickupStoreId});
};
