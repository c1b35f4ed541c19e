import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {getPacks} from '@lmco/smodule-product-operations';
import {effectMsgs} from './messages';

regEffect(effectMsgs.awaitWrites, async ({data: {products, before, resultMsg, failureMsg}}, dispatch) => {
  try {
    const {errors} = await CartService.getBatchItemsResult();
    const isUnchanged = products.some((product, index) => getPacks(product) === before[index]);
    dispatch({type: resultMsg, data: {hasRefusals: errors.length > 0 || isUnchanged}});
  } catch (error) {
    dispatch({type: failureMsg, data: error});
  }
});
