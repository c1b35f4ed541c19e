import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ItemsNews} from '@lmco/smodule-product-operations';
import type {CollectionPage} from './paginator';

type ProductPress = {readonly productId: string};

export const msgs = m.messages({
  /** With the key of its request. */
  receiveEntities: m.payload<HttpAnswer<CollectionPage, string>>(),
  loadMore: m.payload('void'),
  refresh: m.payload('void'),
  renew: m.payload('void'),
  goBack: m.payload('void'),
  onStoreChange: m.payload<{readonly storeId: number}>(),

  onPlusPress: m.payload<ProductPress>(),
  onMinusPress: m.payload<ProductPress>(),
  onCardPress: m.payload<{readonly entity: {readonly id?: string | undefined}}>(),
  toggleFavorites: m.payload<ProductPress>(),
  onOpenCustomInput: m.payload<ProductPress>(),
  /** So many rows from the first on have come into sight. */
  onViewableItemChanged: m.payload<{readonly rows: number}>(),
  /** A picture that couldn't be loaded. */
  monitorError: m.payload<'FetchImageError'>(),

  // What changes on cards that are there.
  cartItemsChanged: m.payload<ItemsNews>(),
  favoritesUpdate: m.payload('void'),
  adultUpdate: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
