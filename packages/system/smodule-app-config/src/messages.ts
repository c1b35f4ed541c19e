import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {AnalyticsInfo, Configuration, RemoteConfig} from './server';

export const smoduleAppConfigMsgs = m.messages({
  /** Requests the configuration again. */
  refresh: m.payload('void'),
  configurationReceived: m.payload<HttpAnswer<Configuration>>(),
  answerIsLate: m.payload('void'),
  /** The configuration from the last response, for when the server doesn't respond now. */
  storedConfigurationRead: m.payload<StoredText>(),
  finishLoading: m.payload<RemoteConfig>(),
  receiveAnalyticsInfo: m.payload<AnalyticsInfo>(),
  /** Whether the remote configuration is switched off. */
  override: m.payload<boolean>(),
});
export type Msg = MessageOf<typeof smoduleAppConfigMsgs>;
