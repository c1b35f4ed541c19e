import type {MessageOf} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {AccrualsAnswer, LoyaltyAccrualsInfo} from './server';

export type State = {
  /** `UNAVAILABLE` for customers who aren't members. */
  readonly type: 'UNAVAILABLE' | 'LOADING' | 'LOADED' | 'ERROR';
  /** The previous values stay while they are requested again. */
  readonly loyalties: readonly LoyaltyAccrualsInfo[];
  /** Everything that the bonuses depend on, as it was at the last request. */
  readonly requestedConditions?: string | undefined;
  readonly areDetailsExpanded: boolean;
};

export type Flags = {
  readonly orderNumber: string;
  /** At checkout, the number of bonuses may change with each choice. */
  readonly isAtCheckout: boolean;
};

export const msgs = m.messages({
  loyaltyAccrualsReceived: m.payload<HttpAnswer<AccrualsAnswer>>(),
  /** The membership, the order or the payment method has changed. */
  conditionsChanged: m.payload<unknown>(),
  hasToAccrualsDetailExpanded: m.payload<boolean>(),
  /** The bonuses of the order have become visible. */
  olvaLoyaltyAccrualsShowed: m.payload('void'),
  navigateToBalanceModal: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** The number of bonuses that an order brings. Each block that shows it has its own instance. */
export const loyaltyAccruals = multiModule<Msg, State, Flags>('fmodule-olva-loyalty-accruals');
