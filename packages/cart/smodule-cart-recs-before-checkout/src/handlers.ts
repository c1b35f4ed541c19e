import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {orderLines} from '@lmco/smodule-current-order';
import type {ItemSelectors} from './messages';
import {cartEffectMsgs} from './messages';

/** Subscriptions of the module. There is only one instance, so there is one list. */
const subscriptions = new Set<() => void>();

const endAll = () => {
  const ended = [...subscriptions];
  subscriptions.clear();
  for (const end of ended) end();
};

regEffect(cartEffectMsgs.subscribeToItemsChangedEvent, ({data: {msgType}}, dispatch, addOnDispose) => {
  const tell = (itemSelectors: ItemSelectors = []) => dispatch({type: msgType, data: {itemSelectors}});
  if (CartService.isEnabled) {
    subscriptions.add(CartService.createSubscriptionToLocalItemsChanges(tell));
    subscriptions.add(CartService.createSubscriptionToItemsBatchResponse(tell));
  } else subscriptions.add(orderLines.watch(tell));
  addOnDispose(endAll);
});

regEffect(cartEffectMsgs.unsubscribe, endAll);

regEffect(cartEffectMsgs.loadSheet, async ({data: {resultMsg}}, dispatch) => {
  const isThere = await import('./views/recs-before-checkout-sheet').then(
    () => true,
    () => false,
  );
  if (isThere) dispatch({type: resultMsg});
});
