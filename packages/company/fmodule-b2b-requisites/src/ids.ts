import {multiModule} from '@lmco/core-runtime';
import type {TypedRequisites} from '@lmco/smodule-company-requisites';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {
  readonly companyId: number;
  readonly inn: string;
  /** What the customer typed earlier without sending it. */
  readonly typed?: TypedRequisites;
};

/** Adds requisites to a company. */
export const createRequisites = multiModule<Msg, State, Flags>('fmodule-b2b-requisites');
export const {moduleId} = createRequisites;

export const CREATE_B2B_REQUISITES_SCREEN_NAME = 'CREATE_B2B_REQUISITES_SCREEN_NAME';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [CREATE_B2B_REQUISITES_SCREEN_NAME]: {readonly flags: Flags};
  }
}
