import type {Env, MessageOf, Subscriber} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Accruals} from './server';

/** What is bought from one shop. */
export type Purchase = {
  readonly retailerSlug: string;
  /** Roubles. */
  readonly shipmentTotal: number;
  /** Of a placed one. */
  readonly orderNumber?: string | undefined;
};

export type Flags = {
  readonly cart: Purchase;
  readonly source: 'cart' | 'checkout' | 'orderScreen';
  /** Is told when the row takes more or less room. */
  readonly host?: Subscriber;
};
export type AccrualsEnv = Env<Flags>;

export type State = {
  /** Most shops have no programme of their own, and only the cart tells others than its members of it. */
  readonly type: 'UNAVAILABLE' | 'LOADING' | 'LOADED' | 'ERROR';
  readonly cart: Purchase;
  /** The customer's card is added. */
  readonly hasCard: boolean;
  /** Those of the former sum stay until the new ones have come. */
  readonly accruals?: Accruals | undefined;
  /** The purchase for which they were asked. */
  readonly askedFor?: Purchase | undefined;
};

export const msgs = m.messages({
  cartChanged: m.payload<Purchase>(),
  /** A card was added or removed, or it is known by now which ones there are. */
  cardsChanged: m.payload<unknown>(),
  accrualsReceived: m.payload<HttpAnswer<Accruals>>(),
  tapBanner: m.payload('void'),
  tooltipOpened: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** The points that a purchase brings in the shop's own programme. Each place that shows them has an instance. */
export const retailerAccruals = multiModule<Msg, State, Flags>('fmodule-pl-retailer-accruals');
