import type {Traveller} from './ids';

export type HubState = {
  /** Who waits until it is known how they stand in the programme. */
  readonly waiting?: Traveller | undefined;
  /** It has been asked for again: a second failure ends the waiting. */
  readonly isAskedAgain: boolean;
};

export const TermIds = {TERMS: 'personalAgreement', NEWS: 'advertisingAgreement'} as const;
export type TermId = (typeof TermIds)[keyof typeof TermIds];

export type FormState = {
  readonly type: 'READY' | 'LOADING' | 'REGISTERED';
  readonly checkedTermIds: readonly TermId[];
  readonly isOpenedTold: boolean;
  /** The customer has read why they can't join now. */
  readonly isRefused: boolean;
};

/** Nobody joins without the programme's own terms. */
export const isButtonDisabled = ({checkedTermIds}: FormState): boolean =>
  !checkedTermIds.includes(TermIds.TERMS);

/** "AUTHORIZED" once the bank's id is there, or turns out not to be what is missing. */
export type BankIdState = {
  readonly type: 'READY' | 'AUTHORIZED';
  readonly isInFront: boolean;
};
