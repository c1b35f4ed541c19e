import {CartService, getLineKey} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {effects} from './effects';
import type {LineChange} from './messages';

regEffect(effects.watchCart, ({data: {resultMsg}}, dispatch, addOnDispose) => {
  const end = CartService.createSubscriptionToLocalItemsChanges(changes => {
    for (const change of changes) {
      const line = CartService.getCartLines().find(
        ({storeId, retailerSku, selectedOptions}) =>
          getLineKey({storeId, retailerSku, options: selectedOptions}) === getLineKey(change),
      );
      const data: LineChange = {
        productId: String(change.offerId),
        lineItemUUID: line?.uuid,
        packsCount: {next: line?.packs ?? 0},
      };
      dispatch({type: resultMsg, data});
    }
  });
  addOnDispose(end);
});
