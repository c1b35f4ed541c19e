import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {orderLines} from '@lmco/smodule-current-order';
import {effectMsgs} from './messages';

regEffect(effectMsgs.subscribeToCart, ({data: {msgType}}, dispatch, addOnDispose) => {
  const notifyInstance = () => dispatch({type: msgType});
  const subscriptions = CartService.isEnabled
    ? [
        CartService.createSubscriptionToLocalItemsChanges(notifyInstance),
        CartService.createSubscriptionToCartWasUpdatedEvent(notifyInstance),
      ]
    : [orderLines.subscribeToPacks(notifyInstance)];
  addOnDispose(() => {
    for (const end of subscriptions) end();
  });
});
