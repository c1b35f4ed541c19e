import {CartService} from '@lmco/cart-service';
import {getSupervisor, regEffect} from '@lmco/core-runtime';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {effectMsgs} from './effects';

/** Nobody waits for it: whoever shows the cart hears of the new one. */
regEffect(effectMsgs.refetchExtendedCart, () => {
  CartService.fetchExtendedCart().catch(ErrorMonitor.captureException);
});

const CLOSING_MS = 1000;

regEffect(effectMsgs.endForm, ({data: {formInstanceId}}) => {
  setTimeout(() => getSupervisor().dispose(formInstanceId), CLOSING_MS);
});

regEffect(effectMsgs.findCart, async ({data: {storeId, resultMsg}}, dispatch) => {
  try {
    await CartService.fetchExtendedCart();
  } catch {
    // What is known of the cart will do, if anything is.
  }
  const cluster = CartService.getClusters()?.find(
    ({specification}) => Number(specification.storeId) === storeId,
  );
  dispatch({type: resultMsg, data: {clusterId: cluster?.id}});
});
