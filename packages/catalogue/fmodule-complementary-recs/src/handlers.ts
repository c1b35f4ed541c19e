import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {cartEffectMsgs} from './messages';

regEffect(cartEffectMsgs.subscribeToItemsChangedEvent, ({data: {msgType}}, dispatch, addOnDispose) => {
  const tell = () => dispatch({type: msgType, data: {}});
  const subscriptions = [
    CartService.createSubscriptionToLocalItemsChanges(tell),
    CartService.createSubscriptionToCartWasUpdatedEvent(tell),
  ];
  addOnDispose(() => {
    for (const end of subscriptions) end();
  });
});
