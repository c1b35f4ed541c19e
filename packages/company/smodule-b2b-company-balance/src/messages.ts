import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {BalanceAnswer} from './server';

/** The company whose balance was requested. Another one may be chosen when the response arrives. */
export type WithCompanyId = {readonly companyId: number};

export const msgs = m.messages({
  companyChanged: m.payload('void'),
  receiveBalance: m.payload<HttpAnswer<BalanceAnswer, WithCompanyId>>(),
  updateBalance: m.payload<{
    /** Whether the server must ask the bank instead of returning the balance that it has stored. */
    readonly force: boolean;
  }>(),
  tapTopUpBalance: m.payload('void'),
  // Counting the views that show the balance.
  incrementViewCount: m.payload('void'),
  decrementViewCount: m.payload('void'),
  balanceShown: m.payload('void'),
  dispose: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
