/*
 * Waits for the cart's batch result and reports whether anything was refused.
 */
import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {getPacks} from '@lmco/smodule-product-operations';
import {effectMsgs} from './messages';

regEffect(effectMsgs.awaitWrites, async ({data: {products, resultMsg}}, dispatch) => {
  // Read before the await, to compare with afterwards: one product with the same number is enough
  // for hasRefusals.
  const before = products.map(getPacks);
  const {errors} = await CartService.getBatchItemsResult();
  const isUnchanged = products.some((product, index) => getPacks(product) === before[index]);
  dispatch({type: resultMsg, data: {hasRefusals: errors.length > 0 || isUnchanged}});
});
