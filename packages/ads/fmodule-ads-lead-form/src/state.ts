import type {Values} from './answers';
import {getFormFieldsFromData, getFormFieldsList} from './answers';
import type {LeadForm} from './server';

/** Where the consent stands among the questions. */
export const CONSENT = 'consent';

/** The form as the customer has filled it in. */
export type Filled = {
  readonly form: LeadForm;
  readonly values: Values;
  /** What is wrong, by question. */
  readonly errors: Readonly<Record<string, string>>;
  readonly isConsentGiven: boolean;
  /** It was asked for, and isn't there. */
  readonly isConsentMissing: boolean;
  /** What was wrong when it was to be sent last: the first of them is shown. */
  readonly toShow: readonly string[];
  readonly isNewsletterAccepted: boolean;
  readonly isSending: boolean;
  /** What was sent last: the same once more keeps its key, so an answer that got lost makes no second lead. */
  readonly attempt?: {readonly key: string; readonly text: string};
};

export type State =
  | {readonly type: 'LOADING' | 'LOADING_ERROR' | 'OVER'}
  // Whoever couldn't send it has all their answers still.
  | {readonly type: 'READY' | 'FORM_SENT_ERROR'; readonly data: Filled}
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
    toShow: [],
    isNewsletterAccepted: false,
    isSending: false,
  },
});
export const makeFormSentSuccessfully = (data: LeadForm['finalScreenInfo']): State => ({
  type: 'FORM_SENT_SUCCESSFULLY',
  data,
});
export const makeFormSentError = (data: Filled): State => ({type: 'FORM_SENT_ERROR', data});

export const getFilled = (state: State): Filled | undefined =>
  state.type === 'READY' || state.type === 'FORM_SENT_ERROR' ? state.data : undefined;

export const isHalfFilled = (state: State): boolean => {
  const filled = getFilled(state);
  return filled !== undefined && !filled.isSending && getFormFieldsList(filled.values).length > 0;
};
