import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {fetchAfterWrites} from './after-writes';
import {cartEffectMsgs} from './effects';

regEffect(cartEffectMsgs.makeFetchExtendedCart, ({data: {productId, resultMsg}}, dispatch, addOnDispose) => {
  addOnDispose(
    fetchAfterWrites({
      subscribe: callback => CartService.createSubscriptionToAllBatchesWereCompleted(callback),
      read: () => CartService.fetchExtendedCart(),
      answer: isError => dispatch({type: resultMsg, data: {productId, isError}}),
    }),
  );
});

regEffect(cartEffectMsgs.subscribeToLocalItemsUpdated, ({data: {resultMsg}}, dispatch, addOnDispose) => {
  addOnDispose(
    CartService.createSubscriptionToLocalItemsChanges(itemSelector =>
      dispatch({type: resultMsg, data: {itemSelector}}),
    ),
  );
});
