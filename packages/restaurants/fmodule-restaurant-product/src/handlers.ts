import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {orderLines} from '@lmco/smodule-current-order';
import {effectMsgs} from './messages';

regEffect(effectMsgs.subscribeToCart, ({data: {msgType}}, dispatch, addOnDispose) => {
  const tell = () => dispatch({type: msgType});
  const subscriptions = CartService.isEnabled
    ? [
        CartService.createSubscriptionToLocalItemsChanges(tell),
        CartService.createSubscriptionToCartWasUpdatedEvent(tell),
      ]
    : [orderLines.watch(tell)];
  addOnDispose(() => {
    for (const end of subscriptions) end();
  });
});
