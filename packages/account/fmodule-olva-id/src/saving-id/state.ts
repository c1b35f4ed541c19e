import type {LoginNotes} from '@lmco/fmodule-authorization';

export const SavingIdAuthState = {
  INIT: 'INIT',
  SAVING_LOADING: 'SAVING_LOADING',
  SAVING_LOADED: 'SAVING_LOADED',
  SAVING_FAILED: 'SAVING_FAILED',
} as const;

export type SavingsIdData = {
  /** Whether the profile is synced with the customer's account at the bank. */
  readonly isOlvaOruEnabled: boolean;
};

export type State = {
  readonly type: (typeof SavingIdAuthState)[keyof typeof SavingIdAuthState];
  readonly data: SavingsIdData & {readonly notes?: LoginNotes};
};
