import {EMAIL} from '@lmco/core-utils';
import type {UserChanges, UserInfo} from '@lmco/smodule-user-info';
import {makePhoneForDisplay} from '@lmco/smodule-user-info';
import {t} from './texts';

export type Field = {readonly value: string; readonly error?: string};
export type FieldName = 'firstName' | 'lastName' | 'phone' | 'email' | 'birthday' | 'gender';
export type Form = Readonly<Record<FieldName, Field>>;
export type Errors = Partial<Readonly<Record<FieldName, string>>>;

/** Converts "1991-08-23" to "23.08.1991". `parseDate` does the reverse. */
const formatDate = (date: string): string => date.split('-').reverse().join('.');
const parseDate = (text: string): string => text.split('.').reverse().join('-');

/** Spaces around a value don't count as a change. */
const clean = (text: string | null | undefined): string => text?.trim() ?? '';

export const makeForm = (user: UserInfo): Form => ({
  firstName: {value: clean(user.firstName)},
  lastName: {value: clean(user.lastName)},
  phone: {value: user.currentPhone ? makePhoneForDisplay(user.currentPhone) : ''},
  email: {value: clean(user.displayEmail)},
  birthday: {value: user.bdate ? formatDate(user.bdate) : ''},
  gender: {value: user.gender ?? ''},
});

/** Sets a new value and removes the field's error. */
export const withValue = (form: Form, name: FieldName, value: string): Form => ({...form, [name]: {value}});

export const withErrors = (form: Form, errors: Errors): Form => {
  const marked = {...form};
  for (const [name, error] of Object.entries(errors) as [FieldName, string][])
    marked[name] = {...form[name], error};
  return marked;
};

const EARLIEST_BIRTHDAY = '1900-01-01';

const isBirthday = (date: string, now: number): boolean => {
  const time = Date.parse(date);
  return (
    // For "2001-02-30", the parser returns another day or an invalid date.
    !Number.isNaN(time) &&
    new Date(time).toISOString().startsWith(date) &&
    date >= EARLIEST_BIRTHDAY &&
    time < now
  );
};

export const hasUnsavedChanges = (form: Form, user: UserInfo): boolean => {
  const before = makeForm(user);
  return (Object.keys(form) as FieldName[]).some(name => form[name].value.trim() !== before[name].value);
};

type Mutable<T> = {-readonly [Key in keyof T]: T[Key]};

/** Returns the changed fields, and errors for those that can't be saved. */
export const getFormChanges = (
  form: Form,
  user: UserInfo,
  now: number,
): {readonly changes: Partial<UserChanges>; readonly errors: Errors} => {
  const before = makeForm(user);
  const changes: Mutable<Partial<UserChanges>> = {};
  const errors: Mutable<Errors> = {};
  const readChanged = (name: FieldName): string | undefined => {
    const value = form[name].value.trim();
    return value === before[name].value ? undefined : value;
  };

  const firstName = readChanged('firstName');
  if (firstName !== undefined) changes.firstName = firstName;

  const lastName = readChanged('lastName');
  if (lastName !== undefined) changes.lastName = lastName;

  const email = readChanged('email');
  if (email !== undefined) {
    if (email === '' || EMAIL.test(email)) changes.email = email;
    else errors.email = t('emailInvalid');
  }

  const birthday = readChanged('birthday');
  if (birthday !== undefined) {
    const bdate = parseDate(birthday);
    if (isBirthday(bdate, now)) changes.bdate = bdate;
    else errors.birthday = t('birthdayInvalid');
  }

  const gender = readChanged('gender');
  if (gender === 'male' || gender === 'female') changes.gender = gender;
  return {changes, errors};
};
