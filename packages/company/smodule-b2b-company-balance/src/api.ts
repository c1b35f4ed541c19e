import type {Effects} from '@lmco/core-runtime';
import {makeDelayedDispatchEffect} from '@lmco/core-runtime';
import {companyBalance, instanceModuleId} from './ids';
import {msgs} from './messages';

/** Delay before the module stops, because the next screen may show the balance too. */
const STOP_DELAY_MS = 1000;

export const publicBalanceApi = {
  /**
   * Called when a view that shows the balance unmounts. Stops the module unless another view shows it by
   * then.
   */
  disposeIfRequired: (): Effects =>
    makeDelayedDispatchEffect(msgs.dispose(), instanceModuleId, {timeMs: STOP_DELAY_MS}),
  /** Reloads the balance after an order or an invoice has changed it. */
  update: (): Effects => companyBalance.send(msgs.updateBalance({force: false})),
};
