import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {RequestsAnswer} from '../ordered/server';
import type {DocumentRequestBody} from './form';
import type {DocumentRequestAnswer, DocumentsSettingsAnswer} from './server';

export type SentRequest = {readonly body: DocumentRequestBody};

export const msgs = m.messages({
  CLOSE_ORDER_DOCUMENTS: m.payload('void'),
  OPEN_DOCUMENTS: m.payload('void'),
  OPEN_YEARS: m.payload('void'),
  OPEN_STARTS_AT: m.payload('void'),
  OPEN_ENDS_AT: m.payload('void'),
  SELECT_VARIANT: m.payload<string | number>(),
  CLOSE_MODAL: m.payload('void'),
  switchSubdivision: m.payload<boolean>(),
  changeKpp: m.payload<string>(),
  CREATE_ORDER: m.payload('void'),
  RECEIVE_ORDER_DOCUMENTS: m.payload<HttpAnswer<DocumentRequestAnswer, SentRequest>>(),
  /** The list of ordered reports, loaded after a lost response: the new report may be in it. */
  receiveOrdered: m.payload<HttpAnswer<RequestsAnswer, SentRequest & {readonly isAskedAgain: boolean}>>(),
  RECEIVE_SETTINGS: m.payload<HttpAnswer<DocumentsSettingsAnswer>>(),
  RELOAD_SETTINGS: m.payload('void'),
  OPEN_ORDERED_DOCUMENTS: m.payload('void'),
  CLOSE_SUCCESS_ORDER: m.payload('void'),
  CLOSE_ERROR_ORDER: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const closeOrderDocuments = msgs.CLOSE_ORDER_DOCUMENTS();
export const openDocuments = msgs.OPEN_DOCUMENTS();
export const openYears = msgs.OPEN_YEARS();
export const openStartsAt = msgs.OPEN_STARTS_AT();
export const openEndsAt = msgs.OPEN_ENDS_AT();
export const makeSelectVariant = msgs.SELECT_VARIANT;
export const closeModal = msgs.CLOSE_MODAL();
export const createOrder = msgs.CREATE_ORDER();
export const reloadSettings = msgs.RELOAD_SETTINGS();
export const openOrderedDocuments = msgs.OPEN_ORDERED_DOCUMENTS();
export const closeSuccessOrder = msgs.CLOSE_SUCCESS_ORDER();
export const closeErrorOrder = msgs.CLOSE_ERROR_ORDER();
