import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {effectMsgs} from './effects';

regEffect(effectMsgs.subscribeToCartService, ({data: {msgType}}, dispatch, addOnDispose) => {
  addOnDispose(CartService.createSubscriptionToCartWasUpdatedEvent(() => dispatch({type: msgType} as never)));
});
