/*
 * Turns what the collection's views report into the module's messages. `makeControls` wraps
 * `dispatch` in named handlers, and `useControls` keeps that record between renders.
 */
import type {ProductListEntity} from '@lmco/smodule-product-list-paginator';
import {useMemo} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';

/**
 * Views may pass a whole product; only its `id` goes on, under the name `productId`.
 */
type Pressed = {readonly id: string};
type Seen = {readonly viewableItems: readonly unknown[]; readonly changed: readonly unknown[]};

/**
 * Uses no hooks, so it can run inside `useMemo`. Handlers share nothing but `dispatch`, and may be
 * passed on separately.
 */
const makeControls = (dispatch: (message: Msg) => void) => ({
  fetchMore: () => dispatch(msgs.loadMore()),
  onPlusPressHandler: ({id}: Pressed) => dispatch(msgs.onPlusPress({productId: id})),
  onMinusPressHandler: ({id}: Pressed) => dispatch(msgs.onMinusPress({productId: id})),
  onPressCardHandler: (entity: Pick<ProductListEntity, 'id'>) => dispatch(msgs.onCardPress({entity})),
  onToggleFavoritesHandle: ({id}: Pressed) => dispatch(msgs.toggleFavorites({productId: id})),
  onOpenCustomInput: ({id}: Pressed) => dispatch(msgs.onOpenCustomInput({productId: id})),
  // The list says `changed` where the message says `changes`, so the field is renamed on the way.
  onViewableItemsChangedHandler: ({viewableItems, changed}: Seen) =>
    dispatch(msgs.onViewableItemChanged({viewableItems, changes: changed})),
  onViewableItemsChangedStoresHandler: (seen: unknown) => dispatch(msgs.onViewableItemChangedStores(seen)),
  onImageLoadError: () => dispatch(msgs.monitorError('FetchImageError')),
  goBackPress: () => dispatch(msgs.goBack()),
  onStoreChanged: (storeId: number) => dispatch(msgs.onStoreChange({storeId})),
});

/** What the collection's views tell it: the same record as long as the list is the same. */
export const useControls = (dispatch: (message: Msg) => void) =>
  useMemo(() => makeControls(dispatch), [dispatch]);
