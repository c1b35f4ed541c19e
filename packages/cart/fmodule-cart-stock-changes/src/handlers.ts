import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {effectMsgs} from './messages';

regEffect(effectMsgs.awaitWrites, async ({data: {resultMsg}}, dispatch) => {
  const {errors} = await CartService.getBatchItemsResult();
  dispatch({type: resultMsg, data: {hasRefusals: errors.length > 0}});
});
