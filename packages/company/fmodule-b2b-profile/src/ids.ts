import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** The profile of a customer who buys for a company. */
export const b2bProfile = multiModule<Msg, State>('b2b-profile');
export const {moduleId} = b2bProfile;

export const B2B_PROFILE_SCREENS = {DOCUMENTS_MODAL: 'B2B_DOCUMENTS_MODAL'} as const;

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly B2B_DOCUMENTS_MODAL: {readonly instanceID: string};
  }
}
