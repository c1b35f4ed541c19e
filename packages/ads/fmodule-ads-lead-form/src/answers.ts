import {EMAIL} from '@lmco/core-utils';
import type {LeadForm, Question} from './server';
import {t} from './texts';

/** An answer so far: a text, one option, or all options with their checked state. */
export type FieldValue =
  | string
  | {readonly id: string; readonly value: string}
  | readonly {readonly id: string; readonly isChosen: boolean}[]
  | undefined;

export type FieldValues = Readonly<Record<string, FieldValue>>;

const getQuestions = ({sections}: LeadForm): readonly Question[] =>
  sections.flatMap(({questions}) => questions);

export const findQuestion = (form: LeadForm, questionId: string): Question | undefined =>
  getQuestions(form).find(({id}) => id === questionId);

/**
 * Returns the empty answers. Nothing is prefilled, so the advertiser gets only what the customer has entered.
 */
export const getFormFieldsFromData = (form: LeadForm): FieldValues =>
  Object.fromEntries(
    getQuestions(form).map(({id, type, availableAnswers}): [string, FieldValue] => {
      if (type === 'SELECT') return [id, undefined];
      return type === 'MULTISELECT'
        ? [id, availableAnswers.map(answer => ({id: answer.id, isChosen: false}))]
        : [id, ''];
    }),
  );

type Answer =
  | {readonly id: string; readonly value: string}
  | {readonly id: string; readonly answerIds: readonly string[]};

const isOptionList = (value: FieldValue): value is Extract<FieldValue, readonly unknown[]> =>
  Array.isArray(value);

const toAnswer = (id: string, value: FieldValue): Answer | undefined => {
  if (!value) return undefined;
  if (typeof value === 'string') return {id, value};
  if (!isOptionList(value)) return value.value ? {id, answerIds: [value.id]} : undefined;
  const answerIds = value.filter(({isChosen}) => isChosen).map(option => option.id);
  return answerIds.length > 0 ? {id, answerIds} : undefined;
};

/** Returns the answers to send, without unanswered questions. */
export const getFormFieldsList = (values: FieldValues): readonly Answer[] =>
  Object.entries(values).flatMap(([id, value]) => toAnswer(id, value) ?? []);

export const createSendFormRequestBody = (
  answers: readonly Answer[],
  acceptAdvertisingNewsletter: boolean,
) => ({data: {answers, ...(acceptAdvertisingNewsletter && {acceptAdvertisingNewsletter})}});

/** Removes the separators from a phone number, which is sent as "+7" and ten digits. */
export const reducePhone = (text: string): string => text.replace(/[^\d+]/g, '');

const PHONE = /^\+7\d{10}$/;
const PHONE_LENGTH = 12;

export const MAX_LENGTHS = {short: 50, long: 300} as const;

const findTextError = (type: Question['type'], text: string): string | undefined => {
  switch (type) {
    case 'PHONE': {
      const phone = reducePhone(text);
      if (PHONE.test(phone)) return undefined;
      return t(phone.length === PHONE_LENGTH ? 'phoneValidationHelper' : 'phoneLengthHelper');
    }
    case 'EMAIL':
      if (!EMAIL.test(text)) return t('emailValidationHelper');
      break;
    case 'TEXTAREA':
      return text.length > MAX_LENGTHS.long ? t('maximumTextareaLengthHelper') : undefined;
  }
  return text.length > MAX_LENGTHS.short ? t('maximumInputLengthHelper') : undefined;
};

/** Returns the values as they are sent, without the spaces that phone keyboards add after a word. */
export const normalizeValues = (form: LeadForm, values: FieldValues): FieldValues =>
  Object.fromEntries(
    getQuestions(form).map(({id, type}) => {
      const value = values[id];
      if (typeof value !== 'string') return [id, value];
      return [id, type === 'PHONE' ? reducePhone(value) : value.trim()];
    }),
  );

/** Returns the error messages by question id. */
export const findErrors = (form: LeadForm, values: FieldValues): Readonly<Record<string, string>> =>
  Object.fromEntries(
    getQuestions(form).flatMap(({id, type, required}) => {
      const value = values[id];
      if (!toAnswer(id, value)) return required ? [[id, t('emptyStringHelper')]] : [];
      const error = typeof value === 'string' ? findTextError(type, value) : undefined;
      return error ? [[id, error]] : [];
    }),
  );
