import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {selectPickupPointIdsFromModule} from '@lmco/smodule-pickup-points';
import type {SelectedStore} from './messages';
import {cartEffectMsgs} from './messages';

regEffect(cartEffectMsgs.makeSelectStore, async ({data}, dispatch) => {
  const {resultMsg, storeId, retailerId, vertical, currentShippingMethodKind, prevShippingMethodKind} = data;
  const change = await CartService.changeDeliveryMethod({
    retailerId,
    storeId,
    shippingMethodKind: currentShippingMethodKind,
    pickupPoints: selectPickupPointIdsFromModule(retailerId),
  });
  const answer: SelectedStore = {
    isError: !change?.storeId,
    isDeclined: !change?.reason,
    selectedStoreId: change?.storeId ?? storeId,
    selectedStoreVertical: vertical,
    currentShippingMethodKind,
    prevShippingMethodKind,
  };
  dispatch({type: resultMsg, data: answer});
});

regEffect(cartEffectMsgs.subscribeToCartWasUpdatedEvent, ({data: {resultMsg}}, dispatch, addOnDispose) =>
  addOnDispose(
    CartService.createSubscriptionToCartWasUpdatedEvent(() => dispatch({type: resultMsg, data: {}})),
  ),
);
