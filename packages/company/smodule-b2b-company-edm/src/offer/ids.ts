import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {readonly companyId: number; readonly inn: string};

/** Offers electronic document exchange to a company. */
export const edmOffer = lateModule<Msg, State, Flags>('b2b-edm-offer', 'smodule');
export const {moduleId: b2bEdmOfferModuleId, uniqId, id: instanceModuleId} = edmOffer;

export const B2B_OFFER_CONNECT_EDM_SCREEN_NAME = 'B2B_OFFER_CONNECT_EDM_SCREEN';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    /** If `instanceID` is set, the screen shows this running instance. */
    readonly [B2B_OFFER_CONNECT_EDM_SCREEN_NAME]: {readonly flags?: Flags; readonly instanceID?: string};
  }
}

export const FETCH_COMPANY_DOCUMENT_REQUEST_ID = 'b2b-edm-offer-FETCH_COMPANY_DOCUMENT';
export const FETCH_COMPANY_EDM_STATUSES_REQUEST_ID = 'b2b-edm-offer-FETCH_COMPANY_EDM_STATUSES';

/** Storage key of the companies for which the offer was shown. */
export const REJECTED_STATE_STORAGE_KEY = 'b2b-edm-offer-REJECTED_STATE_STORAGE_KEY';
