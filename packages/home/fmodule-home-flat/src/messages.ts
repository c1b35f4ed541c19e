import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {AdsLoaded} from '@lmco/fmodule-ads';
import type {BadgesNews} from '@lmco/smodule-badges';
import type {Product} from '@lmco/smodule-products';
import type {Viewable} from './active-taxon';
import type {CardChange} from './cards';
import type {TitleLines} from './effects';
import type {ListItem, State} from './state';

type Unread = Readonly<Record<string, unknown>>;

export const msgs = m.messages({
  /** What isn't seen at first may begin. */
  goodsDrawn: m.payload<unknown>(),
  titlesMeasured: m.payload<TitleLines>(),
  chosenStoreIdChanged: m.payload<unknown>(),
  authStateChanged: m.payload<boolean>(),
  lineItemsChanged: m.payload<Unread>(),
  cartItemsChanged: m.payload<Unread>(),
  receiveDeleteShipment: m.payload('void'),
  orderChanged: m.payload<unknown>(),
  adultUpdated: m.payload('void'),
  favoritesUpdate: m.payload('void'),

  adsSpawned: m.payload<SpawnAnswer<undefined>>(),
  adsLoaded: m.payload<AdsLoaded>(),
  shelfSpawned: m.payload<SpawnAnswer<undefined>>(),
  shelfLoaded: m.payload<AdsLoaded>(),
  badgesModuleSpawned: m.payload<SpawnAnswer>(),
  badgesLoaded: m.payload<BadgesNews>(),
  dcsModuleSpawned: m.payload<SpawnAnswer>(),
  csShippingMethodSwitcherSpawned: m.payload<SpawnAnswer>(),
  /** The shop's goods are there, for the first time or anew. */
  prepareScreenDataComplete: m.payload<Pick<State, 'store' | 'departments'>>(),
  /** The cart, the favourites or the badges have changed. */
  updateCardDataComplete: m.payload<CardChange>(),
  previousOrderLoaded: m.payload<Unread>(),

  addToCart: m.payload<Product>(),
  removeFromCart: m.payload<Product>(),
  likeProduct: m.payload<Product>(),
  cardPressed: m.payload<Product>(),
  openCustomInput: m.payload<Product>(),

  backPressed: m.payload('void'),
  searchPressed: m.payload('void'),
  changeAddressPressed: m.payload('void'),
  openPickupMap: m.payload('void'),
  openTaxonsModal: m.payload<unknown>(),
  taxonInModalPressed: m.payload<{readonly index: number; readonly id: number}>(),
  refresh: m.payload('void'),
  storeSelected: m.payload('void'),
  syncShippingMethodKind: m.payload('void'),

  /** All that is in sight now. */
  viewableItemsChanged: m.payload<readonly Viewable<ListItem>[]>(),
  categoryViewed: m.payload<{readonly id: number; readonly sourceType: string}>(),
  mainPageViewed: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
