import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import type {SelectedStore} from './messages';
import {cartEffectMsgs} from './messages';

regEffect(cartEffectMsgs.makeSelectStore, async ({data}, dispatch) => {
  const {resultMsg, storeId, vertical, currentShippingMethodKind, prevShippingMethodKind} = data;
  const isError = await CartService.changeStore({
    shippingMethodKind: currentShippingMethodKind,
    storeId,
  }).then(
    () => false,
    () => true,
  );
  const answer: SelectedStore = {
    isError,
    selectedStoreId: storeId,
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
