import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {
  /** The checkout's form. Its payment method decides which documents there are. */
  readonly formId?: string | undefined;
};

/** The requisites for the documents of a company's order. Runs as long as its checkout is open. */
export const companyRequisites = lateModule<Msg, State, Flags | undefined>(
  'b2b-company-requisites',
  'smodule',
);
export const {moduleId, uniqId, id: instanceModuleId} = companyRequisites;

export const FETCH_COMPANY_DOCUMENTS_REQUEST_ID = `${moduleId}-FETCH_COMPANY_DOCUMENTS`;
export const FETCH_SHIPMENT_ATTRIBUTES_REQUEST_ID = `${moduleId}-FETCH_SHIPMENT_ATTRIBUTES`;

export const B2B_REQUISITES_SCREENS = {
  SELECT_REQUISITES: 'B2B_SELECT_REQUISITES_SCREEN',
  SELECT_REQUISITES_REQUIRED: 'B2B_SELECT_REQUISITES_REQUIRED_SCREEN',
} as const;

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [B2B_REQUISITES_SCREENS.SELECT_REQUISITES]: NoParams;
    readonly [B2B_REQUISITES_SCREENS.SELECT_REQUISITES_REQUIRED]: NoParams;
  }
}
