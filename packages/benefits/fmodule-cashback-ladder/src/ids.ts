import type {Env, MessageOf, Subscriber} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Ladder} from './server';

/** The part of the cart that belongs to one store. */
export type LadderCart = {
  /** In roubles. */
  readonly shipmentTotal: number;
  readonly hasAlcohol: boolean;
  readonly vertical: string;
  readonly retailerSlug: string;
};

export type Flags = {
  readonly cart: LadderCart;
  /** Receives a message when the height of the ladder changes. */
  readonly host: Subscriber;
};
export type LadderEnv = Env<Flags>;

export type State = {
  /** `UNAVAILABLE` in pharmacies, and for customers without a subscription. */
  readonly type: 'UNAVAILABLE' | 'LOADING' | 'LOADED' | 'ERROR';
  readonly cart: LadderCart;
  /** While a new ladder loads, the previous one stays visible. */
  readonly ladder?: Ladder | undefined;
  /** The cart that the ladder was last requested for. */
  readonly requestedFor?: LadderCart | undefined;
  /** The last level that the customer has seen, in percent. */
  readonly lastSeenCashback?: number;
};

export const msgs = m.messages({
  cartChanged: m.payload<LadderCart>(),
  /** The customer has joined or left the loyalty programme, or the subscription has started or ended. */
  membershipChanged: m.payload<unknown>(),
  ladderReceived: m.payload<HttpAnswer<Ladder>>(),
  levelSeen: m.payload('void'),
  tapInfo: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** The row in the cart with the cashback for this order, and the amount missing to the next level. */
export const cashbackLadder = multiModule<Msg, State, Flags>('fmodule-cashback-ladder');
