import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

type ProductPress = {readonly productId: string};

// Awaits its feature: fmodule-collection-multi-recs itself, whose other messages join these.
export const msgs = m.messages({
  loadMore: m.payload('void'),
  onPlusPress: m.payload<ProductPress>(),
  onMinusPress: m.payload<ProductPress>(),
  onCardPress: m.payload<{readonly entity: {readonly id?: string | undefined}}>(),
  toggleFavorites: m.payload<ProductPress>(),
  onOpenCustomInput: m.payload<ProductPress>(),
  onViewableItemChanged: m.payload<{
    readonly viewableItems: readonly unknown[];
    readonly changes: readonly unknown[];
  }>(),
  onViewableItemChangedStores: m.payload<unknown>(),
  /** A picture that couldn't be loaded. */
  monitorError: m.payload<'FetchImageError'>(),
  goBack: m.payload('void'),
  onStoreChange: m.payload<{readonly storeId: number}>(),

  // What changes on cards that are there.
  favoritesUpdate: m.payload('void'),
  adultUpdate: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
