import type {DispatchEffect, Env, Update} from '@lmco/core-runtime';
import {answerType, next, pair} from '@lmco/core-runtime';
import type {FavoritesLineItem} from '@lmco/smodule-favorites';
import {
  flatItems,
  groupItemsByStock,
  makeShowErrorNotificationEffect,
  publicFavoritesApi,
} from '@lmco/smodule-favorites';
import type {HttpAnswer} from '@lmco/smodule-http';
import {extraOf, Paths, publicHttpApi} from '@lmco/smodule-http';
import type {TabState} from '../list';
import {hasItems, withTabData} from '../list';

const ITEM_REMOVED = 'ITEM_REMOVED';

export const makeDeleteItemFromWishListHttpEffect = (moduleId: string, sku: string): DispatchEffect =>
  publicHttpApi.delete({
    path: Paths.wishlist.item(sku),
    extra: sku,
    invoker: {moduleId, resultMsg: answerType<HttpAnswer<unknown, string>>(ITEM_REMOVED)},
    // The product may not count as liked any more, so the hearts on other screens need an update.
    ifScreenClosed: {done: publicFavoritesApi.refreshFavorites(), failed: makeShowErrorNotificationEffect()},
  });

/** Replaces the items. While a request runs, the type stays, because the response will set it. */
const withItems = (state: TabState, items: readonly FavoritesLineItem[]): TabState => {
  const isAtRest = state.type === 'Ready' || state.type === 'Empty';
  return {
    ...withTabData(state, {items: groupItemsByStock(items)}),
    type: isAtRest ? (items.length > 0 ? 'Ready' : 'Empty') : state.type,
  };
};

const extractItem = (state: TabState, productId: string) => {
  const items = flatItems(state.data.items);
  const item = items.find(({product}) => product.id === productId);
  const others = items.filter(other => other !== item);
  return item && {item, left: withItems(state, others)};
};

/** Removes the product from the list at once, and puts it back if the server refuses. */
export const updateRemoveItem = (
  env: Pick<Env, 'id'>,
  state: TabState,
  productId: string,
): Update<TabState> => {
  const taken = extractItem(state, productId);
  if (!taken) return next(state);
  const {item, left} = taken;
  return pair(
    withTabData(left, {removed: [...(state.data.removed ?? []), item]}),
    makeDeleteItemFromWishListHttpEffect(env.id, item.product.sku),
  );
};

/**
 * Removes a liked product from the list at once. `smodule-favorites` sends the request. After the response
 * the list is reloaded, because the server may have refused.
 */
export const updateRemoveLiked = (state: TabState, productId: string): Update<TabState> => {
  const taken = extractItem(state, productId);
  if (!taken) return next(state);
  return pair(
    withTabData(taken.left, {haveServerPagesMoved: true, mayLackLikes: hasItems(taken.left)}),
    publicFavoritesApi.removeFromFavorites(taken.item.product.sku),
  );
};

export const updateItemRemoved = (state: TabState, answer: HttpAnswer<unknown, string>): Update<TabState> => {
  const sku = extraOf(answer);
  const {removed = [], items} = state.data;
  const item = removed.find(({product}) => product.sku === sku);
  // The response is for a customer who has signed out since.
  if (!item) return next(state);
  const settled = withTabData(state, {removed: removed.filter(other => other !== item)});
  return answer.ok
    ? // The product may not count as liked any more, so the hearts on other screens need an update.
      pair(withTabData(settled, {haveServerPagesMoved: true}), publicFavoritesApi.refreshFavorites())
    : pair(withItems(settled, [item, ...flatItems(items)]), makeShowErrorNotificationEffect());
};
