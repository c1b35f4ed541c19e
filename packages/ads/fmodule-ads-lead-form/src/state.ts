import type {FieldValues} from './answers';
import {getFormFieldsFromData, getFormFieldsList} from './answers';
import type {LeadForm} from './server';

/** Name of the consent among the questions, to scroll to its error. */
export const CONSENT_FIELD = 'consent';

/** The form as the customer has filled it in. */
export type FilledForm = {
  readonly form: LeadForm;
  readonly values: FieldValues;
  /** Error messages by question id. */
  readonly errors: Readonly<Record<string, string>>;
  readonly isConsentGiven: boolean;
  /** Whether the customer has tried to send the form without the consent. */
  readonly isConsentMissing: boolean;
  /** Questions with an error at the last attempt to send. The form scrolls to the first one. */
  readonly questionIdsWithErrors: readonly string[];
  readonly isNewsletterAccepted: boolean;
  readonly isSending: boolean;
  /**
   * The answers that were sent last. Sent again they keep their key, so a lost response doesn't create a
   * second lead.
   */
  readonly lastAttempt?: {readonly key: string; readonly text: string};
};

export type State =
  | {readonly type: 'LOADING' | 'LOADING_ERROR' | 'OVER'}
  // The answers are kept if sending fails.
  | {readonly type: 'READY' | 'FORM_SENT_ERROR'; readonly data: FilledForm}
  | {readonly type: 'FORM_SENT_SUCCESSFULLY'; readonly data: LeadForm['finalScreenInfo']};

export const makeLoadingState = (): State => ({type: 'LOADING'});
export const makeLoadingError = (): State => ({type: 'LOADING_ERROR'});
export const makeReadyState = (form: LeadForm): State => ({
  type: 'READY',
  data: {
    form,
    values: getFormFieldsFromData(form),
    errors: {},
    isConsentGiven: false,
    isConsentMissing: false,
    questionIdsWithErrors: [],
    isNewsletterAccepted: false,
    isSending: false,
  },
});
export const makeFormSentSuccessfully = (data: LeadForm['finalScreenInfo']): State => ({
  type: 'FORM_SENT_SUCCESSFULLY',
  data,
});
export const makeFormSentError = (data: FilledForm): State => ({type: 'FORM_SENT_ERROR', data});

export const getFilledForm = (state: State): FilledForm | undefined =>
  state.type === 'READY' || state.type === 'FORM_SENT_ERROR' ? state.data : undefined;

export const hasUnsentAnswers = (state: State): boolean => {
  const filled = getFilledForm(state);
  return filled !== undefined && !filled.isSending && getFormFieldsList(filled.values).length > 0;
};
