import type {PendingEntry} from './ids';

export type HubState = {
  /** The customer who waits until their status in the programme is known. */
  readonly waiting?: PendingEntry | undefined;
  /** The loyalties have been requested a second time. If that fails too, the waiting ends. */
  readonly isRetry: boolean;
};

export const TermIds = {TERMS: 'personalAgreement', NEWS: 'advertisingAgreement'} as const;
export type TermId = (typeof TermIds)[keyof typeof TermIds];

export type FormState = {
  readonly type: 'READY' | 'LOADING' | 'REGISTERED';
  readonly checkedTermIds: readonly TermId[];
  readonly isOpeningTracked: boolean;
  /** The customer has read why they can't join now. */
  readonly wasRefusalShown: boolean;
};

/** Whether the button is disabled. Customers can only join if they agree to the programme's own terms. */
export const isButtonDisabled = ({checkedTermIds}: FormState): boolean =>
  !checkedTermIds.includes(TermIds.TERMS);

/** "AUTHORIZED" once the bank id is attached, or if it turns out that something else was missing. */
export type BankIdState = {
  readonly type: 'READY' | 'AUTHORIZED';
  readonly isFocused: boolean;
};
