import {CartService} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import type {ChangedItem} from './items';
import {effectMsgs} from './messages';

/** Whether the cart still has too many packs. Changes that only wait for a connection aren't refused. */
export const isAnyChangeRefused = (items: readonly ChangedItem[]): boolean =>
  items.some(({cartItem: {storeId, retailerSku, itemOptions: options}, nextPacks}) => {
    const line = CartService.getLocalCartItemBySelector({storeId, retailerSku, options});
    return line !== undefined && line.packs > nextPacks;
  });

regEffect(effectMsgs.awaitWrites, async ({data: {items, resultMsg}}, dispatch) => {
  await CartService.getBatchItemsResult();
  dispatch({type: resultMsg, data: {hasRefusals: isAnyChangeRefused(items)}});
});
