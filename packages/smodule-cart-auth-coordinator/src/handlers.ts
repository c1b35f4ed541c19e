/*
 * Carries out the coordinator's two requests, syncing the current order and checking out. Both
 * turn success or failure into a SyncResult, sent under the caller's resultMsg for a sync and as
 * currentOrderSyncEnd for a checkout.
 */
import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {takeCheckoutOrder} from '@lmco/smodule-current-order';
import {getCartAuthCoordinatorDeps} from './deps';
import type {SyncResult} from './messages';
import {effectMsgs, msgs} from './messages';

/**
 * Since run is called inside the try, errors thrown before any promise exists, such as those for
 * unset dependencies, also become {ok: false}.
 */
const settle = async (run: () => Promise<unknown>): Promise<SyncResult> => {
  try {
    await run();
    return {ok: true};
  } catch (error) {
    return {ok: false, error};
  }
};

regEffect(effectMsgs.syncOrder, async ({data: {resultMsg}}, dispatch) => {
  const data = await settle(() => getCartAuthCoordinatorDeps().syncCurrentOrder());
  dispatch({type: resultMsg, data});
});

regEffect(effectMsgs.checkout, async ({data: {clustersIds}}, dispatch) => {
  CartService.setOrderTaker(takeCheckoutOrder);
  dispatch(msgs.currentOrderSyncEnd(await settle(() => CartService.checkout({clustersIds}))));
});
