import {CartService, isNothingLeft, MoveDeclinedError} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {followCartToStore} from '@lmco/smodule-chosen-store';
import {getLosses} from '@lmco/smodule-current-order';
import {GiftFromOrderAmount} from '@lmco/smodule-gift-from-order-amount';
import {PickupPointStoresModule, selectNearestPickupPointIdFromModule} from '@lmco/smodule-pickup-points';
import type {StoreChanged} from './messages';
import {tabEffects} from './messages';
import {getKindByIdx} from './shipping-method';

const isNothingAt = async (point: string, storeId: string): Promise<boolean> => {
  const address = CartService.getCurrentAddress();
  const losses = address ? await getLosses(address, EShippingMethodKind.PICKUP, point) : [];
  const lines = CartService.getCartLines().filter(line => line.storeId === storeId);
  const offerIds = lines.map(({offerId}) => offerId);
  return offerIds.length > 0 && isNothingLeft(losses, offerIds);
};

type Press = {readonly storeId: string; readonly selectedTabIdx: number};

/** By the store, while its goods change their way: who presses again before the answer has thought better of it. */
const latestPresses = new Map<string, Press>();

/** Where the retailer's orders also wait at pickup points, the nearest one gets what is to be collected. */
const changeWay = async (press: Press): Promise<StoreChanged> => {
  const {storeId} = press;
  const shippingMethodKind = getKindByIdx(press.selectedTabIdx);
  const isChanging = latestPresses.has(storeId);
  latestPresses.set(storeId, press);
  if (!isChanging && CartService.getShippingMethodKindOf(storeId) === shippingMethodKind) return {};
  const retailerId = CartService.getRetailerByStoreId(storeId)?.id;
  const isPickup = shippingMethodKind === 'PICKUP';
  const point = isPickup ? selectNearestPickupPointIdFromModule(retailerId) : undefined;
  const isNothing = point !== undefined && (await isNothingAt(point, storeId));
  if (latestPresses.get(storeId) !== press) return {};
  if (isNothing) return {reason: 'nothingAtPoint'};
  const choice = {storeId: String(point ?? storeId), shippingMethodKind, retailerId};
  const cart = await CartService.changeStore(choice);
  // Another store may bring what was to be collected.
  const goal = cart.clusters.find(({specification: way}) =>
    isPickup
      ? way.storeId === choice.storeId
      : way.retailerId === retailerId && way.shippingMethodKind === shippingMethodKind,
  );
  if (!goal) return {};
  const goalId = Number(goal.specification.storeId);
  followCartToStore(goalId, isPickup);
  return {storeId: goalId};
};

regEffect(tabEffects.makeSelectStore, async ({data: press}, dispatch) => {
  const data = await changeWay(press).catch(
    (error): StoreChanged => (error instanceof MoveDeclinedError ? {} : {reason: 'methodNotChanged'}),
  );
  if (latestPresses.get(press.storeId) === press) latestPresses.delete(press.storeId);
  dispatch({type: press.resultMsg, data});
});

regEffect(tabEffects.tellOfLostGift, ({data: {retailerId}}) =>
  GiftFromOrderAmount.makeShowGiftProductBecameInactiveToast(retailerId),
);

regEffect(tabEffects.followPickupPoints, ({data: subscriber}, _, addOnDispose) => {
  PickupPointStoresModule.shared.subscribe(subscriber);
  addOnDispose(() => PickupPointStoresModule.shared.unsubscribe(subscriber.moduleId));
});
