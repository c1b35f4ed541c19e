import type {MessageOf} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {AccrualsAnswer, LoyaltyAccrualsInfo} from './server';

export type State = {
  /** Others than members are told nothing. */
  readonly type: 'UNAVAILABLE' | 'LOADING' | 'LOADED' | 'ERROR';
  /** The last that was known stays while it is asked for again. */
  readonly loyalties: readonly LoyaltyAccrualsInfo[];
  /** All that the bonuses depend on, as it was when they were asked for. */
  readonly askedFor?: string | undefined;
  readonly isDetailExpanded: boolean;
};

export type Flags = {
  readonly orderNumber: string;
  /** What it brings may still change with each choice. */
  readonly isAtCheckout: boolean;
};

export const msgs = m.messages({
  loyaltyAccrualsReceived: m.payload<HttpAnswer<AccrualsAnswer>>(),
  /** The membership, the order or the way to pay. */
  somethingChanged: m.payload<unknown>(),
  hasToAccrualsDetailExpanded: m.payload<boolean>(),
  /** The customer sees what the order brings. */
  olvaLoyaltyAccrualsShowed: m.payload('void'),
  navigateToBalanceModal: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** How many bonuses an order brings. Each block that shows it has an instance. */
export const loyaltyAccruals = multiModule<Msg, State, Flags>('fmodule-olva-loyalty-accruals');
