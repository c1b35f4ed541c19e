import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {takeCheckoutOrder} from '@lmco/smodule-current-order';
import {HttpErrorImpl} from '@lmco/smodule-http';
import {getCartAuthCoordinatorDeps} from './deps';
import type {SyncResult} from './messages';
import {effectMsgs, msgs} from './messages';

/**
 * Whether none of the products can be ordered: they were ordered or removed on another device, or are sold
 * out.
 */
const isCausedByGoods = (error: unknown): boolean => {
  const {cause} = error instanceof Error ? error : {};
  return cause instanceof HttpErrorImpl && cause.status === 422;
};

const toSyncResult = async (run: () => Promise<unknown>): Promise<SyncResult> => {
  try {
    await run();
    return {ok: true};
  } catch (error) {
    return {ok: false, error, hasTooFewGoods: isCausedByGoods(error)};
  }
};

regEffect(effectMsgs.syncOrder, async ({data: {resultMsg}}, dispatch) => {
  const data = await toSyncResult(() => getCartAuthCoordinatorDeps().syncCurrentOrder());
  dispatch({type: resultMsg, data});
});

regEffect(effectMsgs.checkout, async ({data: {clustersIds}}, dispatch) => {
  CartService.setCheckoutOrderHandler(takeCheckoutOrder);
  dispatch(msgs.currentOrderSyncEnd(await toSyncResult(() => CartService.checkout({clustersIds}))));
});
