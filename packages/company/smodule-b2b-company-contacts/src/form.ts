import {EMAIL} from '@lmco/core-utils';
import type {ContactType} from './server';
import {t} from './texts';

export const MIN_FULL_NAME_LENGTH = 3;
export const MIN_PHONE_NUMBER_LENGTH = 10;
/** The longest phone numbers in the world have 15 digits. */
const MAX_PHONE_NUMBER_LENGTH = 15;

export type FieldName = 'type' | 'fullName' | 'phone' | 'email';
export type Values = {
  readonly type: ContactType | null;
  readonly fullName: string;
  readonly phone: string;
  readonly email: string;
};
export type ContactsForm = {
  readonly values: Values;
  readonly errors: Readonly<Partial<Record<FieldName, string>>>;
};

const EMPTY: Values = {type: null, fullName: '', phone: '', email: ''};

export const createContactsForm = (values: Partial<Values> = {}): ContactsForm => ({
  values: {...EMPTY, ...values},
  errors: {},
});

/** Returns a phone number in international format: "8 (843) 200-10-20" and "+7 843 2001020" are the same. */
export const normalizePhone = (text: string): string => {
  const digits = text.replace(/\D/g, '');
  if (digits.length === 10) return `+7${digits}`;
  return digits.length === 11 && digits.startsWith('8') ? `+7${digits.slice(1)}` : `+${digits}`;
};

const isPhone = (text: string): boolean => {
  const {length} = text.replace(/\D/g, '');
  return length >= MIN_PHONE_NUMBER_LENGTH && length <= MAX_PHONE_NUMBER_LENGTH;
};

const rules: {readonly [Name in FieldName]: (values: Values) => boolean} = {
  type: ({type}) => type !== null,
  fullName: ({fullName}) => fullName.trim().length >= MIN_FULL_NAME_LENGTH,
  phone: ({phone}) => isPhone(phone),
  email: ({email}) => EMAIL.test(email.trim()),
};
const FIELDS = Object.keys(rules) as FieldName[];

/** Marks the wrong ones among `fields`. */
export const validate = (form: ContactsForm, fields: readonly FieldName[] = FIELDS): ContactsForm => {
  const errors = {...form.errors};
  for (const field of fields) {
    if (rules[field](form.values)) delete errors[field];
    else errors[field] = t(`createContacts.errors.${field}`);
  }
  return {...form, errors};
};

/** Changes a field and removes its error. */
export const withValue = (form: ContactsForm, field: FieldName, value: string): ContactsForm => {
  const {[field]: _, ...errors} = form.errors;
  return {values: {...form.values, [field]: value}, errors};
};

export const normalizeValues = ({type, fullName, phone, email}: Values) => ({
  type,
  fullName: fullName.trim(),
  phone: normalizePhone(phone),
  email: email.trim(),
});
