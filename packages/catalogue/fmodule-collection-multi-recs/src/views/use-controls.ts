import type {ProductListEntity} from '@lmco/smodule-product-list-paginator';
import {useMemo} from 'react';
import type {Msg, VisibleRows} from '../messages';
import {msgs} from '../messages';

type PressedProduct = {readonly id: string};
type VisibilityChange = Readonly<Record<'viewableItems' | 'changed', VisibleRows>>;

const makeControls = (dispatch: (message: Msg) => void) => ({
  fetchMore: () => dispatch(msgs.loadMore()),
  refresh: () => dispatch(msgs.refresh()),
  renew: () => dispatch(msgs.renew()),
  onPlusPressHandler: ({id}: PressedProduct) => dispatch(msgs.onPlusPress({productId: id})),
  onMinusPressHandler: ({id}: PressedProduct) => dispatch(msgs.onMinusPress({productId: id})),
  onPressCardHandler: (entity: Pick<ProductListEntity, 'id'>) => dispatch(msgs.onCardPress({entity})),
  onToggleFavoritesHandle: ({id}: PressedProduct) => dispatch(msgs.toggleFavorites({productId: id})),
  onOpenCustomInput: ({id}: PressedProduct) => dispatch(msgs.onOpenCustomInput({productId: id})),
  onImageLoadError: () => dispatch(msgs.monitorError('FetchImageError')),
  onViewableItemsChangedHandler: ({viewableItems, changed}: VisibilityChange) =>
    dispatch(msgs.onViewableItemChanged({viewableItems, changes: changed})),
  goBackPress: () => dispatch(msgs.goBack()),
  onStoreChanged: (storeId: number) => dispatch(msgs.onStoreChange({storeId})),
});

export type CollectionControls = ReturnType<typeof makeControls>;

/** Handlers for the collection's views. The object stays the same as long as `dispatch` does. */
export const useControls = (dispatch: (message: Msg) => void): CollectionControls =>
  useMemo(() => makeControls(dispatch), [dispatch]);
