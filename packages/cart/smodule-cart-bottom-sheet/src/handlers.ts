import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {service} from '@lmco/smodule-navigation';
import {effectMsgs, makePriceChangedMsg, routeChangedMsg} from './messages';

const subscriptions: (() => void)[] = [];

const endSubscriptions = () => {
  for (const end of subscriptions.splice(0)) end();
};

regEffect(effectMsgs.subscribeToTotalPrice, ({data: {storeId}}, dispatch) => {
  const notifyPriceChanged = () => dispatch(makePriceChangedMsg());
  endSubscriptions();
  // The number of carts also changes with products of other stores.
  subscriptions.push(
    CartService.createSubscriptionToLocalItemsChanges(notifyPriceChanged),
    CartService.createSubscriptionToAllItemsWasUpdated(notifyPriceChanged),
    CartService.createSubscriptionToClusterWasDeletedEvent(notifyPriceChanged),
  );
  if (storeId !== null)
    subscriptions.push(CartService.createSubscriptionToClusterPrice(storeId, notifyPriceChanged));
});
regEffect(effectMsgs.unsubscribe, endSubscriptions);

regEffect(effectMsgs.subscribeToRoute, (_, dispatch, addOnDispose) => {
  // Compares keys, because two screens with the same name can show products of different stores.
  let known = service.ref.getCurrentRoute()?.key;
  addOnDispose(
    service.ref.addListener('state', () => {
      const key = service.ref.getCurrentRoute()?.key;
      if (key === known) return;
      known = key;
      dispatch(routeChangedMsg());
    }),
  );
});
