import type {MessageOf} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {EOlvaLoyaltyBalanceLoadedSource} from '@lmco/smodule-analytics';
import type {State} from './state';

export const OLVA_LOYALTY_BALANCE_MODAL = 'OLVA_LOYALTY_BALANCE_MODAL';

/** The first path fragment of the link that opens the balance. */
export const BALANCE_LINK = 'loyalty_balance_modal';

export type Flags = {readonly cameFrom: EOlvaLoyaltyBalanceLoadedSource};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [OLVA_LOYALTY_BALANCE_MODAL]: {readonly flags: Flags};
  }
}

export const msgs = m.messages({
  olvaLoyaltyStatusChanged: m.payload('void'),
  olvaLoyaltyBalanceChanged: m.payload('void'),
  subscriptionSeen: m.payload('void'),
  tapSubscription: m.payload('void'),
  /** The button in the block about the customer's savings. */
  tapSaveMore: m.payload('void'),
  tapHowTo: m.payload('void'),
  retry: m.payload('void'),
  close: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const balanceModal = multiModule<Msg, State, Flags>('olva-loyalty-balance');
