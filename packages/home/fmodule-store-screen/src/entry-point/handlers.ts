import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {effectMsgs, entryPoint, msgs} from './ids';

regEffect(effectMsgs.subscribeToCart, (_effect, dispatch, addOnDispose, instanceId) => {
  addOnDispose(
    CartService.createSubscriptionToCartWasUpdatedEvent(() => {
      if (entryPoint.find(instanceId)) dispatch(msgs.CART_UPDATE());
    }),
  );
});
