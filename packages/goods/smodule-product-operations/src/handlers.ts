import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {orderLines} from '@lmco/smodule-current-order';
import type {ChangedItem} from './effects';
import {effects} from './effects';
import {changePacks} from './engine';
import {msgs} from './messages';

regEffect(effects.changePacks, ({data: {product, packs, added}}) => changePacks(product, packs, added));

regEffect(effects.watchItems, ({data: {resultMsg}}, dispatch, addOnDispose) => {
  const notifyCartChanged = (changed?: readonly ChangedItem[]) =>
    dispatch({
      type: resultMsg,
      data: changed ? {changed: changed.map(({storeId, retailerSku}) => ({storeId, retailerSku}))} : {},
    });
  if (!CartService.isEnabled) {
    addOnDispose(orderLines.subscribeToPacks(notifyCartChanged));
    return;
  }
  const subscriptions = [
    CartService.createSubscriptionToLocalItemsChanges(notifyCartChanged),
    CartService.createSubscriptionToItemsBatchResponse(notifyCartChanged),
    CartService.createSubscriptionToClusterWasDeletedEvent(notifyCartChanged),
    CartService.createSubscriptionToAllItemsWasUpdated(() => notifyCartChanged()),
  ];
  addOnDispose(() => {
    for (const end of subscriptions) end();
  });
});

regEffect(effects.watchCart, (_, dispatch, addOnDispose) => {
  const subscriptions = [
    CartService.createSubscriptionToItemsBatchResponse(changes =>
      dispatch(msgs.cartResponseReceived(changes)),
    ),
    CartService.createSubscriptionToAllBatchesWereCompleted(() => dispatch(msgs.cartChangesSent())),
    CartService.createSubscriptionToWrongProductEvent(({product, msg}) =>
      dispatch(msgs.productRefused({productId: product.id, reason: msg})),
    ),
  ];
  addOnDispose(() => {
    for (const end of subscriptions) end();
  });
});
