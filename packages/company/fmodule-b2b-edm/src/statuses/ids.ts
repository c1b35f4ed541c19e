import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {readonly companyId: number; readonly inn: string};

/** Shows for each branch of a company whether it is connected to electronic document exchange. */
export const edmStatuses = lateModule<Msg, State, Flags | undefined>('b2b-edm-statuses', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = edmStatuses;

export const EDM_STATUSES_SCREENS = {
  MAIN_SCREEN: 'B2B_EDM_STATUSES_MAIN_SCREEN',
  MORE_INFO: 'B2B_EDM_STATUSES_MORE_INFO_SCREEN',
} as const;

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    /** Without flags, the screen shows the chosen company. */
    readonly B2B_EDM_STATUSES_MAIN_SCREEN: {readonly flags?: Flags} | undefined;
    readonly B2B_EDM_STATUSES_MORE_INFO_SCREEN: {readonly instanceID: string};
  }
}

export const FETCH_EDM_STATUSES_REQUEST_ID = 'b2b-edm-statuses-FETCH_EDM_STATUSES';

/** Number of screens to close: the branch and the list below it. */
export const SCREENS_FROM_MORE_INFO_TO_ROOT = 2;
