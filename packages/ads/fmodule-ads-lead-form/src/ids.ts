import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const DEEPLINK_NAME = 'ads_lead_poll';
export const ADS_LEAD_FORM = 'ADS_LEAD_FORM';
export const ADS_LEAD_FORM_SELECTION_LIST_SCREEN = 'ADS_LEAD_FORM_SELECTION_LIST_SCREEN';
export const ADS_LEAD_FORM_MULTISELECTION_LIST_SCREEN = 'ADS_LEAD_FORM_MULTISELECTION_LIST_SCREEN';

export type LeadFormFlags = {
  readonly pollUuid: string;
  /** Where the customer came from. */
  readonly analyticsParams?: Readonly<Record<string, unknown>> | undefined;
};

/** Params of a list of options. It belongs to a question of the form that is open below it. */
export type AnswersParams = {readonly instanceID: string; readonly questionId: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ADS_LEAD_FORM]: {readonly flags: LeadFormFlags};
    readonly [ADS_LEAD_FORM_SELECTION_LIST_SCREEN]: AnswersParams;
    readonly [ADS_LEAD_FORM_MULTISELECTION_LIST_SCREEN]: AnswersParams;
  }
}

export const leadForm = multiModule<Msg, State, LeadFormFlags>('fmodule-ads-lead-form');
export const {moduleId} = leadForm;
