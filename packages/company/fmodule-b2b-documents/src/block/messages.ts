import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {FileAnswer} from '@lmco/smodule-downloads';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {OrderDocumentsAnswer} from './server';

export const msgs = m.messages({
  receiveDocuments: m.payload<HttpAnswer<OrderDocumentsAnswer>>(),
  /** Sent when the order changes or the customer retries. The invoice appears later than the order. */
  reloadDocuments: m.payload('void'),
  downloadDocument: m.payload<{readonly link: string}>(),
  receiveFile: m.payload<FileAnswer<{readonly link: string}>>(),
  shareFileResult: m.payload<Result<unknown, unknown>>(),
  closeNotification: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
