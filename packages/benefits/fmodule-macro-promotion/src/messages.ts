import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Store, StoresAnswer} from '@lmco/smodule-stores';
import type {MacroPromotionDTO, ProductCarouselDTO} from './server';
import type {ShelfPlace} from './state';

export const msgs = m.messages({
  UPDATE_SEGMENTS: m.payload<readonly string[]>(),
  addressChanged: m.payload<unknown>(),
  RECEIVE_MACRO_PROMOTION: m.payload<HttpAnswer<MacroPromotionDTO>>(),
  receiveStores: m.payload<HttpAnswer<StoresAnswer, ShelfPlace>>(),
  receiveProducts: m.payload<HttpAnswer<ProductCarouselDTO, ShelfPlace>>(),
  restaurantsSpawned: m.payload<SpawnAnswer<ShelfPlace>>(),

  BACK_PRESS: m.payload('void'),
  OPEN_LINK: m.payload<string>(),
  REFETCH_MACRO_PROMOTION: m.payload('void'),
  REFRESH_MACRO_PROMOTION: m.payload('void'),

  /** The payload is the label code of the stores. */
  SHOW_ALL_STORES: m.payload<string>(),
  SELECT_STORE: m.payload<Store>(),
  storeAgeCheckPassed: m.payload<{readonly extra: Store}>(),
  storeSelectionEnded: m.payload<unknown>(),
  SHOW_ALL_RESTAURANTS: m.payload<{readonly selectionId: string; readonly title: string}>(),
});
export type Msg = MessageOf<typeof msgs>;

export const {
  BACK_PRESS: backPressMsg,
  OPEN_LINK: makeOpenLinkMsg,
  REFETCH_MACRO_PROMOTION: refetchMacroPromotionMsg,
  REFRESH_MACRO_PROMOTION: refreshMacroPromotionMsg,
  SHOW_ALL_STORES: showAllStoresMsg,
  SELECT_STORE: makeSelectStoreMsg,
  SHOW_ALL_RESTAURANTS: showAllRestaurantsMsg,
} = msgs;
