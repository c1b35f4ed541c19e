import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {delay, noop} from '@lmco/core-utils';
import {changePacks, getLinePacks, spawnProductOperation} from '@lmco/smodule-product-operations';
import {effectMsgs} from './messages';
import {SOURCE} from './source';

const SOON_MS = 2000;

/** The cart's page opens at the tab of this store if it has one by then. Else the customer would see another shop's goods. */
const awaitTab = async (storeId: number): Promise<void> => {
  const clusters = CartService.getClusters();
  if (!clusters || clusters.some(({specification}) => Number(specification.storeId) === storeId)) return;
  await Promise.race([CartService.fetchExtendedCart().catch(noop), delay(SOON_MS)]);
};

regEffect(effectMsgs.choosePickup, async ({data: {storeId, wanted, resultMsg, failureMsg}}, dispatch) => {
  try {
    await CartService.changeStore({storeId, shippingMethodKind: 'PICKUP'});
    // Also for who has closed the page meanwhile.
    await spawnProductOperation();
    for (const {product, packs} of wanted) changePacks({product, packs, added: SOURCE, requestSent: SOURCE});
    dispatch({type: resultMsg});
  } catch (error) {
    dispatch({type: failureMsg, data: error});
  }
});

regEffect(effectMsgs.awaitWrites, async ({data: {wanted, resultMsg, failureMsg}}, dispatch) => {
  try {
    // Until its code is there the goods are still on their way to the cart.
    await spawnProductOperation();
    const {ok} = await CartService.waitForItemsCompletion();
    const [first] = wanted;
    if (ok && first) await awaitTab(first.product.storeId);
    const hasRefusals = wanted.some(({product, packs}) => getLinePacks(product) < packs);
    dispatch({type: resultMsg, data: {isWritten: ok, hasRefusals}});
  } catch (error) {
    dispatch({type: failureMsg, data: error});
  }
});
