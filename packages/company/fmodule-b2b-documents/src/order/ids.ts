import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/**
 * The company that was chosen when the screen opened. It stays the same if the customer chooses another one.
 */
export type Flags = {readonly companyId: number};

/** Orders a reconciliation report for a range of months. */
export const documentsOrder = lateModule<Msg, State, Flags>('b2b-documents-make-order', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = documentsOrder;

export const MAKE_DOCUMENTS_ORDER_SCREENS = {
  MAIN_SCREEN: 'B2B_MAKE_DOCUMENTS_ORDER_MAIN_SCREEN',
  SELECTION_VARIANTS: 'B2B_MAKE_DOCUMENTS_ORDER_SELECTION_VARIANTS_SCREEN',
  SUCCESS_SCREEN: 'B2B_MAKE_DOCUMENTS_ORDER_SUCCESS_SCREEN',
  ERROR_SCREEN: 'B2B_MAKE_DOCUMENTS_ORDER_ERROR_SCREEN',
} as const;

/** These screens show the module instance of the form. */
type StepParams = {readonly instanceID: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly B2B_MAKE_DOCUMENTS_ORDER_MAIN_SCREEN: {readonly flags: Flags};
    readonly B2B_MAKE_DOCUMENTS_ORDER_SELECTION_VARIANTS_SCREEN: StepParams;
    readonly B2B_MAKE_DOCUMENTS_ORDER_SUCCESS_SCREEN: StepParams;
    readonly B2B_MAKE_DOCUMENTS_ORDER_ERROR_SCREEN: StepParams;
  }
}

export const FETCH_ORDER_DOCUMENT_REQUEST_ID = 'b2b-documents-make-order-FETCH_ORDER_DOCUMENT';
export const MOUTHS_COUNT = 12;
/** Number of screens to close: the success screen and the form below it. */
export const SCREENS_FROM_SUCCESS_ORDER_DOCUMENTS_TO_ROOT = 2;
