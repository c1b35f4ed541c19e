import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {cartEffectMsgs} from './cart-effect';

regEffect(cartEffectMsgs.subscribeToCartService, ({data: {msgType}}, dispatch, addOnDispose) =>
  addOnDispose(
    CartService.createSubscriptionToCartWasUpdatedEvent(() => dispatch({type: msgType, data: {}})),
  ),
);
