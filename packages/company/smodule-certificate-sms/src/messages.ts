import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';

export const msgs = m.messages({
  repeatCertificateSMSButtonPressed: m.payload('void'),
  receiveRepeatCertificateSMS: m.payload<HttpAnswer>(),
});
export type Msg = MessageOf<typeof msgs>;
