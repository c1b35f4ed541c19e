import type {ItemChangeEntry} from './item-changes';
import {listLines} from './item-changes';
import type {ItemsState} from './items';
import {getLineKey, getLocalItem, safeSetLocalCartItem, selectorOf} from './items';
import type {CartDTO} from './server';
import type {State} from './state';

/**
 * Whether the server's cart lacks products that this device had. Gifts don't count, because they disappear
 * when the total falls.
 */
export const hasLostGoods = ({cart, items}: State, now: CartDTO['cart']): boolean => {
  const keyOf = ({itemOptions: options, ...line}: CartDTO['cart']['items'][number]) =>
    getLineKey({...line, options});
  const regularLines = new Set(
    cart.cartExtendedDTO?.cart.items.filter(({product}) => product && !product.gift).map(keyOf),
  );
  const left = new Set(now.items.map(keyOf));
  return listLines(items.serverCartItemsState)
    .map(item => getLineKey(selectorOf(item)))
    .some(key => regularLines.has(key) && !left.has(key));
};

/** Subtracts the packs that the line had before it was ordered on another device. */
export const subtractOrderedPacks = (state: ItemsState, line: ItemChangeEntry): ItemsState => {
  const packs = getLocalItem(state, line)?.packs ?? 0;
  return safeSetLocalCartItem(line, Math.max(packs - line.prevPacks, 0), line.offerId)(state);
};
