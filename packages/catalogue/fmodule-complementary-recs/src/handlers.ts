import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {cartEffectMsgs} from './messages';

regEffect(cartEffectMsgs.subscribeToItemsChangedEvent, ({data: {msgType}}, dispatch, addOnDispose) => {
  const notify = () => dispatch({type: msgType, data: {}});
  const subscriptions = [
    CartService.createSubscriptionToLocalItemsChanges(notify),
    CartService.createSubscriptionToCartWasUpdatedEvent(notify),
  ];
  addOnDispose(() => {
    for (const end of subscriptions) end();
  });
});
