import type {MessageOf} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Limits} from './server';
import type {State} from './state';

export const SPEND_OLVA_LOYALTY_BONUSES_SCREEN_NAME = 'SPEND_OLVA_LOYALTY_BONUSES';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [SPEND_OLVA_LOYALTY_BONUSES_SCREEN_NAME]: {readonly instanceID: string};
  }
}

export const msgs = m.messages({
  /** The order, the membership or the way to pay has changed: what holds now is read from them. */
  somethingChanged: m.payload<unknown>(),
  limitsReceived: m.payload<HttpAnswer<Limits>>(),
  refreshPressed: m.payload('void'),

  buttonViewed: m.payload('void'),
  buttonPressed: m.payload('void'),
  /** So many bonuses are to pay for the order; none takes them off. */
  amountChosen: m.payload<number>(),
  orderWritten: m.payload<{readonly error?: unknown} | undefined>(),
  /** After an answer that failed or got lost. */
  orderRead: m.payload<unknown>(),
  closePressed: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

/** How many bonuses pay for the order of a checkout. The instance lives as long as the checkout's row. */
export const spentBonuses = multiModule<Msg, State, {readonly loyaltyId: string}>(
  'fmodule-spend-loyalty-bonuses',
);
