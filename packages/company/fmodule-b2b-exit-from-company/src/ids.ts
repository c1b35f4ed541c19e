import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** Lets the customer leave a company, so that they no longer buy for it. */
export const exitFromCompany = multiModule<Msg, State>('fmodule-b2b-exit-from-company');
export const {moduleId} = exitFromCompany;

export const EXIT_FROM_COMPANY_SCREENS = {
  MAIN: 'B2B_EXIT_FROM_COMPANY_MAIN_SCREEN',
  SELECT_REPRESENTATIVE: 'B2B_EXIT_FROM_COMPANY_SELECT_REPRESENTATIVE_SCREEN',
  CREATE_CONTACTS: 'B2B_EXIT_FROM_COMPANY_CREATE_CONTACTS_SCREEN',
} as const;

type StepParams = {readonly instanceID: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly B2B_EXIT_FROM_COMPANY_MAIN_SCREEN: {readonly instanceID?: string};
    readonly B2B_EXIT_FROM_COMPANY_SELECT_REPRESENTATIVE_SCREEN: StepParams;
    readonly B2B_EXIT_FROM_COMPANY_CREATE_CONTACTS_SCREEN: StepParams;
  }
}
