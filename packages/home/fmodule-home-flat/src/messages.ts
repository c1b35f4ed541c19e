import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {AdsLoaded} from '@lmco/fmodule-ads';
import type {BadgesUpdate} from '@lmco/smodule-badges';
import type {Product} from '@lmco/smodule-products';
import type {Viewable} from './active-taxon';
import type {TitleLines} from './effects';
import type {ListItem, State} from './state';

export const msgs = m.messages({
  /** The first products are drawn, so everything that isn't visible yet can start loading. */
  productsRendered: m.payload<unknown>(),
  titlesMeasured: m.payload<TitleLines>(),
  adultUpdated: m.payload('void'),

  adsSpawned: m.payload<SpawnAnswer<undefined>>(),
  adsLoaded: m.payload<AdsLoaded>(),
  shelfSpawned: m.payload<SpawnAnswer<undefined>>(),
  shelfLoaded: m.payload<AdsLoaded>(),
  badgesModuleSpawned: m.payload<SpawnAnswer>(),
  badgesLoaded: m.payload<BadgesUpdate>(),
  dcsModuleSpawned: m.payload<SpawnAnswer>(),
  /** The store's products have loaded, for the first time or again. */
  prepareScreenDataComplete: m.payload<Pick<State, 'store' | 'departments'>>(),

  addToCart: m.payload<Product>(),
  removeFromCart: m.payload<Product>(),
  likeProduct: m.payload<Product>(),
  cardPressed: m.payload<Product>(),
  openCustomInput: m.payload<Product>(),

  openTaxonsModal: m.payload<unknown>(),
  taxonInModalPressed: m.payload<{readonly index: number; readonly id: number}>(),

  /** All rows that are visible now. */
  viewableItemsChanged: m.payload<readonly Viewable<ListItem>[]>(),
  categoryViewed: m.payload<{readonly id: number; readonly sourceType: string}>(),
});
export type Msg = MessageOf<typeof msgs>;
