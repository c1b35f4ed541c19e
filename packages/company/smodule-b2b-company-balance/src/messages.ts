import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {BalanceAnswer} from './server';

/** Whose balance was asked for: another company may be chosen by the time of the answer. */
export type AboutCompany = {readonly companyId: number};

export const msgs = m.messages({
  companyChanged: m.payload('void'),
  receiveBalance: m.payload<HttpAnswer<BalanceAnswer, AboutCompany>>(),
  updateBalance: m.payload<{
    /** The service asks the bank too, in place of telling what it knows. */
    readonly force: boolean;
  }>(),
  tapTopUpBalance: m.payload('void'),
  // The views that show it.
  incrementViewCount: m.payload('void'),
  decrementViewCount: m.payload('void'),
  balanceShown: m.payload('void'),
  dispose: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
