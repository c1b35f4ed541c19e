import type {Env, MessageOf, Subscriber} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Accruals} from './server';

/** A purchase from one retailer. */
export type Purchase = {
  readonly retailerSlug: string;
  /** In roubles. */
  readonly shipmentTotal: number;
  /** Only set for a placed order. */
  readonly orderNumber?: string | undefined;
};

export type Flags = {
  readonly cart: Purchase;
  readonly source: 'cart' | 'checkout' | 'orderScreen';
  /** Receives a message when the height of the row changes. */
  readonly host?: Subscriber;
};
export type AccrualsEnv = Env<Flags>;

export type State = {
  /**
   * `UNAVAILABLE` for most retailers, because they have no loyalty programme. Without a card of the
   * programme, customers only see the row in the cart.
   */
  readonly type: 'UNAVAILABLE' | 'LOADING' | 'LOADED' | 'ERROR';
  readonly cart: Purchase;
  /** The customer has added the retailer's loyalty card. */
  readonly hasCard: boolean;
  /** While new accruals load, the previous ones stay visible. */
  readonly accruals?: Accruals | undefined;
  /** The purchase that the accruals were last requested for. */
  readonly requestedFor?: Purchase | undefined;
};

export const msgs = m.messages({
  cartChanged: m.payload<Purchase>(),
  /** A card was added or removed, or the list of cards has loaded. */
  cardsChanged: m.payload<unknown>(),
  accrualsReceived: m.payload<HttpAnswer<Accruals>>(),
  tapBanner: m.payload('void'),
  tooltipOpened: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/**
 * The points that a purchase brings in the retailer's own programme. Each place that shows them has its own
 * instance.
 */
export const retailerAccruals = multiModule<Msg, State, Flags>('fmodule-pl-retailer-accruals');
