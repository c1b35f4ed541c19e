import {CartService, MoveDeclinedError} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {followCartToStore} from '@lmco/smodule-chosen-store';
import {GiftFromOrderAmount} from '@lmco/smodule-gift-from-order-amount';
import {PickupPointStoresModule, selectNearestPickupPointIdFromModule} from '@lmco/smodule-pickup-points';
import type {StoreChanged} from './messages';
import {tabEffects} from './messages';
import {getKindByIdx} from './shipping-method';

/** Where the retailer's orders also wait at pickup points, the nearest one gets what is to be collected. */
const changeWay = async (storeId: string, shippingMethodKind: string): Promise<number | undefined> => {
  const retailerId = CartService.getRetailerByStoreId(storeId)?.id;
  const isPickup = shippingMethodKind === 'PICKUP';
  const point = isPickup ? selectNearestPickupPointIdFromModule(retailerId) : undefined;
  const choice = {storeId: String(point ?? storeId), shippingMethodKind};
  const cart = await CartService.changeStore(choice);
  // Another store may bring what was to be collected.
  const goal = cart.clusters.find(({specification: way}) =>
    isPickup
      ? way.storeId === choice.storeId
      : way.retailerId === retailerId && way.shippingMethodKind === shippingMethodKind,
  );
  if (!goal) return undefined;
  const goalId = Number(goal.specification.storeId);
  followCartToStore(goalId, isPickup);
  return goalId;
};

regEffect(tabEffects.makeSelectStore, async ({data: {storeId, selectedTabIdx, resultMsg}}, dispatch) => {
  const data = await changeWay(storeId, getKindByIdx(selectedTabIdx)).then(
    (goalId): StoreChanged => ({isError: false, storeId: goalId}),
    (error): StoreChanged => ({isError: !(error instanceof MoveDeclinedError)}),
  );
  dispatch({type: resultMsg, data});
});

regEffect(tabEffects.tellOfLostGift, ({data: {retailerId}}) =>
  GiftFromOrderAmount.makeShowGiftProductBecameInactiveToast(retailerId),
);

regEffect(tabEffects.followPickupPoints, ({data: subscriber}, _, addOnDispose) => {
  PickupPointStoresModule.shared.subscribe(subscriber);
  addOnDispose(() => PickupPointStoresModule.shared.unsubscribe(subscriber.moduleId));
});
