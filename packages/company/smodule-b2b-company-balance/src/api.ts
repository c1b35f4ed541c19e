import type {Effects} from '@lmco/core-runtime';
import {makeDelayedDispatchEffect} from '@lmco/core-runtime';
import {companyBalance, instanceModuleId} from './ids';
import {msgs} from './messages';

/** The next page may show it too. */
const LEAVE_MS = 1000;

export const publicBalanceApi = {
  /** For whoever has shown it and goes: it ends unless somebody else shows it by then. */
  disposeIfRequired: (): Effects =>
    makeDelayedDispatchEffect(msgs.dispose(), instanceModuleId, {timeMs: LEAVE_MS}),
  /** An order or an invoice has changed it. */
  update: (): Effects => companyBalance.send(msgs.updateBalance({force: false})),
};
