import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Limits} from './server';

export const SPEND_OLVA_LOYALTY_BONUSES_SCREEN_NAME = 'SPEND_OLVA_LOYALTY_BONUSES';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [SPEND_OLVA_LOYALTY_BONUSES_SCREEN_NAME]: {readonly instanceID: string};
  }
}

export const msgs = m.messages({
  /**
   * The order, the membership or the payment method has changed. Their current values are read from their
   * modules.
   */
  conditionsChanged: m.payload<unknown>(),
  limitsReceived: m.payload<HttpAnswer<Limits>>(),
  refreshPressed: m.payload('void'),

  buttonViewed: m.payload('void'),
  buttonPressed: m.payload('void'),
  /** The number of bonuses to pay with. 0 removes them from the order. */
  amountSelected: m.payload<number>(),
  orderSaved: m.payload<{readonly error?: unknown} | undefined>(),
  /** The order was loaded again after a response that failed or was lost. */
  orderReloaded: m.payload<unknown>(),
  closePressed: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
