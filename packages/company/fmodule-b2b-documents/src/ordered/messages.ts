import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {FileAnswer} from '@lmco/smodule-downloads';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ReadyDocument, RequestsAnswer} from './server';

export const msgs = m.messages({
  RECEIVE_REQUESTS: m.payload<HttpAnswer<RequestsAnswer>>(),
  RELOAD_REQUESTS: m.payload('void'),
  REFRESH_REQUESTS: m.payload('void'),
  /** Reloads the list, because reports in progress may be ready by now. */
  reloadReports: m.payload('void'),
  DOWNLOAD_DOCUMENT: m.payload<ReadyDocument>(),
  RECEIVE_FILE: m.payload<FileAnswer<{readonly id: string}>>(),
  SHARE_FILE_RESULT: m.payload<Result<unknown, unknown>>(),
  ORDER_NEW_DOCUMENT: m.payload('void'),
  CLOSE_ORDERED_DOCUMENTS: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const closeOrderedDocuments = msgs.CLOSE_ORDERED_DOCUMENTS();
export const reloadRequests = msgs.RELOAD_REQUESTS();
export const refreshRequests = msgs.REFRESH_REQUESTS();
export const orderNewDocument = msgs.ORDER_NEW_DOCUMENT();
export const makeDownloadDocument = msgs.DOWNLOAD_DOCUMENT;
