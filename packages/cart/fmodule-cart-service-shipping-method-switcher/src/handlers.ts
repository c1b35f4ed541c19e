import {CartService, MoveDeclinedError} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import type {SelectedStore} from './messages';
import {cartEffectMsgs} from './messages';

regEffect(cartEffectMsgs.makeSelectStore, async ({data}, dispatch) => {
  const {resultMsg, storeId, vertical, currentShippingMethodKind, prevShippingMethodKind} = data;
  const error: unknown = await CartService.changeStore({
    shippingMethodKind: currentShippingMethodKind,
    storeId,
  }).then(
    () => undefined,
    reason => reason,
  );
  const answer: SelectedStore = {
    isError: error !== undefined,
    isDeclined: error instanceof MoveDeclinedError,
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
