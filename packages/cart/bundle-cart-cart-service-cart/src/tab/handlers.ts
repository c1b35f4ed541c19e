import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {selectStoreAfterCartMove} from '@lmco/smodule-chosen-store';
import {GiftFromOrderAmount} from '@lmco/smodule-gift-from-order-amount';
import {PickupPointStoresModule, selectPickupPointIdsFromModule} from '@lmco/smodule-pickup-points';
import {tabEffects} from './messages';
import {getKindByIdx} from './shipping-method';

regEffect(tabEffects.makeSelectStore, async ({data}, dispatch) => {
  const {retailerId, storeId, selectedTabIdx, resultMsg} = data;
  const shippingMethodKind = getKindByIdx(selectedTabIdx);
  const pickupPoints = selectPickupPointIdsFromModule(retailerId);
  const change = await CartService.changeDeliveryMethod({
    retailerId,
    storeId,
    shippingMethodKind,
    pickupPoints,
  });
  // The customer has pressed again, and the later press reports the outcome of both.
  if (!change) return;
  if (change.storeId) selectStoreAfterCartMove(Number(change.storeId), shippingMethodKind === 'PICKUP');
  dispatch({type: resultMsg, data: change});
});

regEffect(tabEffects.notifyIfGiftSoldOut, ({data: {retailerId}}) =>
  GiftFromOrderAmount.makeShowGiftProductBecameInactiveToast(retailerId),
);

regEffect(tabEffects.subscribeToPickupPoints, ({data: subscriber}, _, addOnDispose) => {
  PickupPointStoresModule.shared.subscribe(subscriber);
  addOnDispose(() => PickupPointStoresModule.shared.unsubscribe(subscriber.moduleId));
});
