import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {ProductActionSource} from '@lmco/smodule-analytics';
import type {BadgesUpdate} from '@lmco/smodule-badges';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Product} from '@lmco/smodule-products';
import type {StoresResult} from '@lmco/smodule-stores';
import type {PersonalProductsAnswer} from './server';

/** `count` is the new number of packs. Without it, one pack is added. */
export type AddedProduct = {readonly product: Product; readonly count?: number | undefined};

export type AnalyticParams = {readonly source: ProductActionSource; readonly sourceIdentifier: string};

type ProductPosition = {readonly product: Product; readonly index: number};

export const msgs = m.messages({
  // Actions of the customer.
  HANDLE_DEEP_LINK: m.payload<string>(),
  NAV_TO_PRODUCT_DETAIL: m.payload<ProductPosition>(),
  ADD_ONE: m.payload<Product>(),
  SET_COUNT: m.payload<{readonly product: Product; readonly count: number}>(),
  REMOVE_ONE: m.payload<Product>(),
  /** The customer agrees to a delivery instead of pickup. */
  CALL_ADD_ONE: m.payload<AddedProduct & {readonly analyticParams: AnalyticParams}>(),
  BUTTON_NO: m.payload('void'),
  retry: m.payload('void'),

  // Views to report to analytics.
  TRACK_VIEWED: m.payload('void'),
  TRACK_PRODUCT_RENDERED: m.payload<ProductPosition>(),

  SYNC_SHIPPING_ADDRESS: m.payload<ShipAddress | null>(),
  refresh: m.payload('void'),
  productsReceived: m.payload<HttpAnswer<PersonalProductsAnswer, number>>(),
  SYNC_SHARED_STORES: m.payload<StoresResult>(),
  SPAWN_BADGES_STORE_COMPLETE: m.payload<SpawnAnswer>(),
  badgesReceived: m.payload<BadgesUpdate>(),
});
export type Msg = MessageOf<typeof msgs>;

export const makeHandleDeepLinkMsg = msgs.HANDLE_DEEP_LINK;
export const makeNavToProductDetailMsg = (product: Product, index: number) =>
  msgs.NAV_TO_PRODUCT_DETAIL({product, index});
export const makeTrackProductRenderedMsg = (product: Product, index: number) =>
  msgs.TRACK_PRODUCT_RENDERED({product, index});
export const makeAddOneMsg = msgs.ADD_ONE;
export const makeSetCountMsg = (product: Product, count: number) => msgs.SET_COUNT({product, count});
export const makeRemoveOneMsg = msgs.REMOVE_ONE;
export const makeTrackViewed = msgs.TRACK_VIEWED;

export const effects = e.effects(
  {
    /** Asks the customer for feedback on the shelf, once per app start. */
    askForFeedback: e.payload('void'),
  },
  'fmodule-personal-products',
);
