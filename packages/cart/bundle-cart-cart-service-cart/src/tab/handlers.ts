import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {followCartToStore} from '@lmco/smodule-chosen-store';
import {GiftFromOrderAmount} from '@lmco/smodule-gift-from-order-amount';
import {PickupPointStoresModule, selectNearestPickupPointIdFromModule} from '@lmco/smodule-pickup-points';
import type {StoreChanged} from './messages';
import {tabEffects} from './messages';
import {getKindByIdx} from './shipping-method';

/** Where the retailer's orders also wait at pickup points, the nearest one gets what is to be collected. */
const changeWay = async (storeId: string, shippingMethodKind: string): Promise<void> => {
  const retailerId = CartService.getRetailerByStoreId(storeId)?.id;
  const isPickup = shippingMethodKind === 'PICKUP';
  const point = isPickup ? selectNearestPickupPointIdFromModule(retailerId) : undefined;
  const cart = await CartService.changeStore({storeId: point ?? storeId, shippingMethodKind});
  const goal = cart.clusters.find(
    ({specification: way}) => way.retailerId === retailerId && way.shippingMethodKind === shippingMethodKind,
  );
  if (goal) followCartToStore(Number(goal.specification.storeId), isPickup);
};

regEffect(tabEffects.makeSelectStore, async ({data: {storeId, selectedTabIdx, resultMsg}}, dispatch) => {
  const data = await changeWay(storeId, getKindByIdx(selectedTabIdx)).then(
    (): StoreChanged => ({isError: false}),
    (): StoreChanged => ({isError: true}),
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
