import type {MessageOf} from '@lmco/core-runtime';
import {e, lateModule, m} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Store, StoreAnswer, StoresAnswer} from '@lmco/smodule-stores';

export type ProductLink = {
  readonly productId: number;
  /** Either the store or the retailer is set, the other one is empty. */
  readonly storeId: string;
  readonly retailerId: string;
  readonly promocode: string;
  /** Whether to open the reviews. */
  readonly isFeedback: boolean;
};

type FoundProduct = {readonly link: ProductLink; readonly store: Store};

export const msgs = m.messages({
  handleDeeplink: m.payload<ProductLink>(),
  addressChanged: m.payload<ShipAddress | null>(),
  storeReceived: m.payload<HttpAnswer<StoreAnswer, ProductLink>>(),
  retailerStoresReceived: m.payload<HttpAnswer<StoresAnswer, ProductLink>>(),
  /**
   * The product screens below can be closed: nothing there is unsaved, or the customer has agreed to lose it.
   */
  leavingConfirmed: m.payload<FoundProduct>(),
  /** The customer has closed the screen that was waiting for the store. */
  waitingScreenClosed: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const effects = e.effects({confirmLeaving: e.payload<FoundProduct>()}, 'product-deeplink/effects');

/** The link whose store is being looked up. */
export type State = {readonly link?: ProductLink | undefined};

export const ProductDeeplinkModule = lateModule<Msg, State>('product-deeplink', 'smodule');
