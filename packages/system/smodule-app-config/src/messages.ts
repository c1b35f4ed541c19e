import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {AnalyticsInfo, Configuration, RemoteConfig} from './server';

export const smoduleAppConfigMsgs = m.messages({
  /** Asks the service again. */
  refresh: m.payload('void'),
  answered: m.payload<HttpAnswer<Configuration>>(),
  answerIsLate: m.payload('void'),
  /** What the service said last, when it says nothing now. */
  keptRead: m.payload<StoredText>(),
  finishLoading: m.payload<RemoteConfig>(),
  receiveAnalyticsInfo: m.payload<AnalyticsInfo>(),
  /** Whether the remote configuration is switched off. */
  override: m.payload<boolean>(),
});
export type Msg = MessageOf<typeof smoduleAppConfigMsgs>;
