/*
 * Translates presses and scrolling in the views into messages for `dispatch`. The views get plain
 * functions and needn't know the message format; the handlers keep no state of their own.
 */
import type {ProductEntity} from '@lmco/smodule-product-list-paginator';
import {useMemo} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';

/**
 * The id is all that a handler may rely on, so callers can pass any object that has one.
 */
type PressedProduct = Pick<ProductEntity, 'id'>;

const makeControls = (dispatch: (message: Msg) => void) => ({
  fetchMore: () => dispatch(msgs.loadMore()),
  retryNextPage: () => dispatch(msgs.retryNextPage()),
  refresh: () => dispatch(msgs.refresh()),
  renew: () => dispatch(msgs.renew()),
  restart: () => dispatch(msgs.restart()),
  // This message carries the object as it was passed in, whereas the product handlers below send
  // just the id.
  onPressCardHandler: (entity: PressedProduct) => dispatch(msgs.onCardPress({entity})),
  onPlusPressHandler: ({id}: PressedProduct) => dispatch(msgs.onPlusPress({productId: id})),
  onMinusPressHandler: ({id}: PressedProduct) => dispatch(msgs.onMinusPress({productId: id})),
  onToggleFavoritesHandle: ({id}: PressedProduct) => dispatch(msgs.toggleFavorites({productId: id})),
  onOpenCustomInput: ({id}: PressedProduct) => dispatch(msgs.onOpenCustomInput({productId: id})),
  onProductsSeen: (productIds: readonly string[]) => dispatch(msgs.productsSeen({productIds})),
  onReplacementPress: ({id}: PressedProduct) => dispatch(msgs.onReplacementPress({productId: id})),
});

/**
 * Derived from the factory, so a handler added there appears in this type too.
 */
export type ProductsListControls = ReturnType<typeof makeControls>;

/**
 * Handlers for the list's views. The object stays the same as long as `dispatch` does, so that cards don't
 * re-render.
 */
export const useControls = (dispatch: (message: Msg) => void): ProductsListControls =>
  useMemo(() => makeControls(dispatch), [dispatch]);
