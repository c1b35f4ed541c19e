import type {DeliveryAddress, ShipLoss} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';
import type {AnswerType, Env, StateProvider} from '@lmco/core-runtime';
import {createReaction, disposeReaction, e, stateProvider} from '@lmco/core-runtime';
import type {EShippingMethodKind, ShipAddress} from '@lmco/core-utils';
import {areShipAddressesEqual} from '@lmco/core-utils';
import {FeatureFlagServiceInstance, STARTING_DISABLE_LOSSES_CHECK} from '@lmco/smodule-feature-flags';
import {currentOrder} from './ids';
import {msgs} from './messages';
import {t} from './texts';

/** What a move ends in. */
export type MoveAnswer = {
  readonly address: DeliveryAddress;
  readonly isMoved: boolean;
  /** What to tell the customer when it isn't. */
  readonly message: string;
};

export const effects = e.effects(
  {
    moveTo: e.payload<{readonly address: DeliveryAddress; readonly resultMsg: AnswerType<MoveAnswer>}>(),
    watchShipAddress: e.payload<{readonly resultMsg: AnswerType<ShipAddress | null>}>(),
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

export const readShipAddress = (): DeliveryAddress | null => readAddress(stateProvider);

/** The same at the start: asked of the service where the device doesn't know it. Fails when nobody can tell. */
export const loadShipAddress = async (): Promise<DeliveryAddress | null> =>
  CartService.isEnabled ? CartService.fetchAddress() : readShipAddress();

export const moveTo = async (address: DeliveryAddress): Promise<MoveAnswer> => {
  try {
    if (CartService.isEnabled) await CartService.moveTo(address);
    else currentOrder.dispatch(msgs.SET_ADDRESS({address}));
    return {address, isMoved: true, message: ''};
  } catch {
    return {address, isMoved: false, message: t('notMoved')};
  }
};

export type Transfer = {
  readonly shippingAddress: DeliveryAddress;
  readonly shippingMethod: EShippingMethodKind;
  readonly storeId: string | number;
};

/** Has the order go to an address by a store and a method. Gives whether it does now. */
export const transferOrder = async ({
  shippingAddress,
  shippingMethod,
  storeId,
}: Transfer): Promise<boolean> => {
  if (!(await moveTo(shippingAddress)).isMoved) return false;
  if (!CartService.isEnabled) return true;
  const choice = {shippingMethodKind: shippingMethod.toUpperCase(), storeId: String(storeId)};
  return CartService.changeStore(choice).then(
    () => true,
    () => false,
  );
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
): Promise<readonly ShipLoss[]> => {
  if (FeatureFlagServiceInstance.getFeatureState(STARTING_DISABLE_LOSSES_CHECK).enabled) return [];
  // Without the cart service there are no goods yet to be lost.
  return CartService.isEnabled ? CartService.getLosses(address, shippingMethodKind, pickupStoreId) : [];
};
