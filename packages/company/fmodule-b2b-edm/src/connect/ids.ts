import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {
  readonly companyId: number;
  readonly inn: string;
  /** The phone that the operator may call. By default the customer's own. */
  readonly phone?: string | undefined;
  /** The branch from whose screen the customer came. By default the head office. */
  readonly branch?: {readonly kpp: string; readonly address: string} | undefined;
};

/** Asks an operator to connect a company or one of its branches to electronic document exchange (EDM). */
export const edmConnect = lateModule<Msg, State, Flags>('b2b-edm-connect', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = edmConnect;

export const EDM_CONNECT_SCREENS = {
  CONNECT_EDM: 'B2B_EDM_CONNECT_CONNECT_SCREEN',
  SEARCH_OPERATORS: 'B2B_EDM_CONNECT_SEARCH_OPERATORS_SCREEN',
  SEARCH_SUBDIVISIONS: 'B2B_EDM_CONNECT_SEARCH_SUBDIVISIONS_SCREEN',
  CONNECT_OPERATOR_SUCCESS: 'B2B_EDM_CONNECT_CONNECTION_SUCCESS_SCREEN',
  ERROR_SCREEN: 'B2B_EDM_CONNECT_ERROR_SCREEN',
} as const;

/** These screens show the module instance of the form. */
type StepParams = {readonly instanceID: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly B2B_EDM_CONNECT_CONNECT_SCREEN: {readonly flags: Flags};
    readonly B2B_EDM_CONNECT_SEARCH_OPERATORS_SCREEN: StepParams;
    readonly B2B_EDM_CONNECT_SEARCH_SUBDIVISIONS_SCREEN: StepParams;
    readonly B2B_EDM_CONNECT_CONNECTION_SUCCESS_SCREEN: StepParams;
    readonly B2B_EDM_CONNECT_ERROR_SCREEN: StepParams;
  }
}

/** Number of screens to close: the success screen and the form below it. */
export const SCREENS_FROM_SUCCESS_CONNECT_EDM_TO_ROOT = 2;

export const FETCH_COMPANY_SUBDIVISIONS_REQUEST_ID = 'b2b-edm-connect-FETCH_COMPANY_SUBDIVISIONS';
export const FETCH_EDM_OPERATORS_REQUEST_ID = 'b2b-edm-connect-FETCH_EDM_OPERATORS';
export const FETCH_CONNECT_EDM_ID = 'b2b-edm-connect-FETCH_CONNECT_EDM';
export const FETCH_KNOWN_REQUESTS_ID = 'b2b-edm-connect-FETCH_KNOWN_REQUESTS';

/** The company has already sent a request to this operator. */
export const DUPLICATE_ERROR_CODE = 422;
