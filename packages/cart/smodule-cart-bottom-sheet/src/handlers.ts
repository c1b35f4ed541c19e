import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {service} from '@lmco/smodule-navigation';
import {effectMsgs, makePriceChangedMsg, routeChangedMsg} from './messages';

const held: (() => void)[] = [];

const drop = () => {
  for (const end of held.splice(0)) end();
};

regEffect(effectMsgs.subscribeToTotalPrice, ({data: {storeId}}, dispatch) => {
  const tell = () => dispatch(makePriceChangedMsg());
  drop();
  // The number of carts also changes with products of other stores.
  held.push(
    CartService.createSubscriptionToLocalItemsChanges(tell),
    CartService.createSubscriptionToAllItemsWasUpdated(tell),
    CartService.createSubscriptionToClusterWasDeletedEvent(tell),
  );
  if (storeId !== null) held.push(CartService.createSubscriptionToClusterPrice(storeId, tell));
});
regEffect(effectMsgs.unsubscribe, drop);

regEffect(effectMsgs.followRoute, (_, dispatch, addOnDispose) => {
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
