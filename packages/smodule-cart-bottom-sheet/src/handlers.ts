/*
 * Tells the cart sheet when the cart's price may have changed and when the customer moves to
 * another route. Price subscriptions sit in one list shared by all callers, so a new subscription
 * replaces the previous set.
 */
import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {service} from '@lmco/smodule-navigation';
import {effectMsgs, makePriceChangedMsg, routeChangedMsg} from './messages';

const held: (() => void)[] = [];

const drop = () => {
  // Taking everything out with splice empties the list first, so no subscription is ended twice.
  for (const end of held.splice(0)) end();
};

regEffect(effectMsgs.subscribeToTotalPrice, ({data: {storeId}}, dispatch) => {
  const tell = () => dispatch(makePriceChangedMsg());
  drop();
  // The number of carts changes with goods of other stores too.
  held.push(
    CartService.createSubscriptionToLocalItemsChanges(tell),
    CartService.createSubscriptionToAllItemsWasUpdated(tell),
    CartService.createSubscriptionToClusterWasDeletedEvent(tell),
  );
  // Compared with null, not by truthiness, so a store id of 0 still counts.
  if (storeId !== null) held.push(CartService.createSubscriptionToClusterPrice(storeId, tell));
});
regEffect(effectMsgs.unsubscribe, drop);

regEffect(effectMsgs.followRoute, (_, dispatch, addOnDispose) => {
  let known = service.ref.getCurrentRoute()?.name;
  addOnDispose(
    service.ref.addListener('state', () => {
      const name = service.ref.getCurrentRoute()?.name;
      // Navigation state also changes within a route, and those changes are left out by comparing
      // names.
      if (name === known) return;
      known = name;
      dispatch(routeChangedMsg());
    }),
  );
});
