import type {ItemChange} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {toNotNanNumberOrZero} from '@lmco/core-utils';
import {effectMsgs} from './effects';
import {msgs} from './messages';

regEffect(effectMsgs.subscribeToCart, (_, dispatch, addOnDispose) => {
  const reportChangedStores = (changes: readonly ItemChange[]): void => {
    for (const storeId of new Set(changes.map(change => change.storeId)))
      dispatch(msgs.cartItemsReceived({storeId: toNotNanNumberOrZero(storeId)}));
  };
  const subscriptions = [
    CartService.createSubscriptionToCartWasUpdatedEvent(() => dispatch(msgs.cartUpdated())),
    CartService.createSubscriptionToTotalCorrections(() => dispatch(msgs.cartUpdated())),
    CartService.createSubscriptionToItemsBatchResponse(reportChangedStores),
    CartService.createSubscriptionToClusterWasDeletedEvent(reportChangedStores),
  ];
  addOnDispose(() => {
    for (const end of subscriptions) end();
  });
});
