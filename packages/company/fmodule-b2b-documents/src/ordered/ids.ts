import {lateModule} from '@lmco/core-runtime';
import type {Flags} from '../order/ids';
import type {Msg} from './messages';
import type {State} from './state';

/** The reconciliation reports that a company has ordered. */
export const orderedDocuments = lateModule<Msg, State, Flags>('b2b-documents-ordered', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = orderedDocuments;

export const ORDERED_DOCUMENTS_SCREENS = {MAIN_SCREEN: 'B2B_ORDERED_DOCUMENTS_MAIN_SCREEN'} as const;

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly B2B_ORDERED_DOCUMENTS_MAIN_SCREEN: {readonly flags: Flags};
  }
}

export const FETCH_ORDERED_DOCUMENTS_REQUEST_ID = 'b2b-documents-ordered-FETCH_ORDERED_DOCUMENTS';
