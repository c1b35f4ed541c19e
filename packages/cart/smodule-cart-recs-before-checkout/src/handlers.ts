import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {orderLines} from '@lmco/smodule-current-order';
import type {ItemSelectors} from './messages';
import {cartEffectMsgs} from './messages';

/** Subscriptions of the module. There is only one instance, so there is one list. */
const subscriptions = new Set<() => void>();

const endSubscriptions = () => {
  const ended = [...subscriptions];
  subscriptions.clear();
  for (const end of ended) end();
};

regEffect(cartEffectMsgs.subscribeToItemsChangedEvent, ({data: {msgType}}, dispatch, addOnDispose) => {
  const notifyItemsChanged = (itemSelectors: ItemSelectors = []) =>
    dispatch({type: msgType, data: {itemSelectors}});
  if (CartService.isEnabled) {
    subscriptions.add(CartService.createSubscriptionToLocalItemsChanges(notifyItemsChanged));
    subscriptions.add(CartService.createSubscriptionToItemsBatchResponse(notifyItemsChanged));
  } else subscriptions.add(orderLines.subscribeToPacks(notifyItemsChanged));
  addOnDispose(endSubscriptions);
});

regEffect(cartEffectMsgs.unsubscribe, endSubscriptions);

regEffect(cartEffectMsgs.loadSheet, async ({data: {resultMsg}}, dispatch) => {
  const hasLoaded = await import('./views/recs-before-checkout-sheet').then(
    () => true,
    () => false,
  );
  if (hasLoaded) dispatch({type: resultMsg});
});
