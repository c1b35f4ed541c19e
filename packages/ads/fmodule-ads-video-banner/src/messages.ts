import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {BrowserStatus} from '@lmco/smodule-browser';
import type {VastResponse} from './state';

export const msgs = m.messages({
  receiveVastResponse: m.payload<Result<VastResponse>>(),
  /** Full URLs, or paths of the ads server. */
  trackImpPaths: m.payload<readonly string[]>(),
  appBrowserStatusChanged: m.payload<BrowserStatus>(),
  isOnScreenChanged: m.payload<boolean>(),
});
export type Msg = MessageOf<typeof msgs>;
