import type {ListControls} from '@lmco/smodule-product-card';
import type {FlatListProps} from 'react-native';
import type {Msg, ShelfEntity} from './messages';
import {msgs} from './messages';

type OnSeen<Item> = NonNullable<FlatListProps<Item>['onViewableItemsChanged']>;

export type ShelfControls = ListControls<{readonly id: string}> & {
  readonly fetchMore: () => void;
  readonly goBack: () => void;
  readonly onStoreChange: (storeId: number) => void;
  readonly onViewableItemsChanged: OnSeen<ShelfEntity>;
  readonly onViewableStoresChanged: OnSeen<ShelfEntity>;
};

/** What cards and screen of a shelf call. Make the record once for a dispatch, so that no card is drawn for it. */
export const makeShelfControls = (dispatch: (message: Msg) => void): ShelfControls => ({
  fetchMore: () => dispatch(msgs.loadMore()),
  goBack: () => dispatch(msgs.goBack()),
  onPressCardHandler: entity => dispatch(msgs.onCardPress({entity})),
  onPlusPressHandler: ({id}) => dispatch(msgs.onPlusPress({productId: id})),
  onMinusPressHandler: ({id}) => dispatch(msgs.onMinusPress({productId: id})),
  onToggleFavoritesHandle: ({id}) => dispatch(msgs.toggleFavorites({productId: id})),
  onOpenCustomInput: ({id}) => dispatch(msgs.onOpenCustomInput({productId: id})),
  onImageLoadError: () => dispatch(msgs.monitorError('FetchImageError')),
  onStoreChange: storeId => dispatch(msgs.onStoreChange({storeId})),
  onViewableItemsChanged: ({viewableItems, changed}) =>
    dispatch(msgs.onViewableItemChanged({viewableItems, changes: changed})),
  onViewableStoresChanged: report => dispatch(msgs.onViewableItemChangedStores(report)),
});
