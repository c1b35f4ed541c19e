import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {delay, noop} from '@lmco/core-utils';
import {changePacks, getLinePacks, spawnProductOperation} from '@lmco/smodule-product-operations';
import {effectMsgs} from './messages';
import {SOURCE} from './source';

const TAB_TIMEOUT_MS = 2000;

/**
 * Waits up to two seconds until the cart contains this store, because the cart screen opens at its tab.
 * Otherwise the customer would see the products of another store.
 */
const waitForStoreInCart = async (storeId: number): Promise<void> => {
  const clusters = CartService.getClusters();
  if (!clusters || clusters.some(({specification}) => Number(specification.storeId) === storeId)) return;
  await Promise.race([CartService.fetchExtendedCart().catch(noop), delay(TAB_TIMEOUT_MS)]);
};

regEffect(effectMsgs.changeToPickup, async ({data: {storeId, wanted, resultMsg, failureMsg}}, dispatch) => {
  try {
    await CartService.changeStore({storeId, shippingMethodKind: 'PICKUP'});
    // Runs even if the customer has closed the screen in the meantime.
    await spawnProductOperation();
    for (const {product, packs} of wanted) changePacks({product, packs, added: SOURCE, requestSent: SOURCE});
    dispatch({type: resultMsg});
  } catch (error) {
    dispatch({type: failureMsg, data: error});
  }
});

regEffect(effectMsgs.waitForCartUpdate, async ({data: {wanted, resultMsg, failureMsg}}, dispatch) => {
  try {
    // Until this module is loaded, the products are still on their way to the cart.
    await spawnProductOperation();
    const {ok} = await CartService.waitForItemsCompletion();
    const [first] = wanted;
    if (ok && first) await waitForStoreInCart(first.product.storeId);
    const hasRefusals = wanted.some(({product, packs}) => getLinePacks(product) < packs);
    dispatch({type: resultMsg, data: {isUpdated: ok, hasRefusals}});
  } catch (error) {
    dispatch({type: failureMsg, data: error});
  }
});
