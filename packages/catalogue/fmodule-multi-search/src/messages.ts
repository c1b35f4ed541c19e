import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {SearchBlock} from '@lmco/fmodule-search-suggestions';
import type {BadgesUpdate} from '@lmco/smodule-badges';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {ESortKey} from '@lmco/smodule-product-facets';
import type {Product} from '@lmco/smodule-products';
import type {StoresResult} from '@lmco/smodule-stores';
import type {StoresWithProductsAnswer, VerticalLabelsAnswer} from './server';

export type PressedSuggestion = {readonly text: string; readonly index: number};

type WithStoreId = {readonly storeId: string};

export const msgs = m.messages({
  // From modules that run alongside the search.
  suggestionsSpawned: m.payload<SpawnAnswer>(),
  storesLoaded: m.payload<StoresResult>(),
  badgesSpawned: m.payload<SpawnAnswer>(),
  badgesLoaded: m.payload<BadgesUpdate>(),
  adsSpawned: m.payload<SpawnAnswer>(),
  adsLoaded: m.payload<{readonly height?: number | undefined}>(),
  internetStatusChanged: m.payload<InternetStatus>(),
  adultStateChanged: m.payload('void'),
  addressChanged: m.payload<ShipAddress | null>(),

  // Search field.
  tapGoBack: m.payload('void'),
  searchPromptChanged: m.payload<string>(),
  submitSearch: m.payload<string>(),
  focusSearchInput: m.payload('void'),
  clearSearch: m.payload('void'),

  // Suggestions.
  realTimeSuggestionClicked: m.payload<PressedSuggestion>(),
  popularOrRecentSuggestionClicked: m.payload<PressedSuggestion & {readonly block: SearchBlock}>(),

  // Results.
  receiveFilters: m.payload<HttpAnswer<VerticalLabelsAnswer>>(),
  /** The response, with the number of its request. */
  receiveStores: m.payload<HttpAnswer<StoresWithProductsAnswer, number>>(),
  selectFilter: m.payload<{readonly code: string}>(),
  openSort: m.payload('void'),
  applySort: m.payload<{readonly key: ESortKey}>(),
  searchWithOriginalQuery: m.payload('void'),
  loadMore: m.payload('void'),
  retry: m.payload('void'),
  storeSeen: m.payload<WithStoreId>(),
  /** The first `count` products of the store have been visible. */
  productsSeen: m.payload<WithStoreId & {readonly count: number}>(),
  storePressed: m.payload<WithStoreId>(),
  storeAgeConfirmed: m.payload<{readonly extra: WithStoreId}>(),
  seeAllPressed: m.payload<WithStoreId>(),
  productPressed: m.payload<{readonly product: Product; readonly index: number}>(),
  openShops: m.payload('void'),

  // Sent when the customer has confirmed that the cart loses products that are only available for pickup.
  switchToDeliveryConfirmed: m.payload<WithStoreId>(),
});
export type Msg = MessageOf<typeof msgs>;
