import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InitStatus} from './code-push-module.types';
import type {CodePushFlag} from './server';

export const msgs = m.messages({
  FLAG_RECEIVED: m.payload<HttpAnswer<CodePushFlag>>(),
  INIT_STATUS_RECEIVED: m.payload<InitStatus>(),
  DOWNLOAD_COMPLETED: m.payload<Result<undefined>>(),
  STOP_PRESENTATION: m.payload('void'),
  RESTART: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const MsgType = {
  INIT_STATUS_RECEIVED: msgs.INIT_STATUS_RECEIVED.type,
  DOWNLOAD_COMPLETED: msgs.DOWNLOAD_COMPLETED.type,
  STOP_PRESENTATION: msgs.STOP_PRESENTATION.type,
  RESTART: msgs.RESTART.type,
} as const;
