/*
 * Turns the customer's record into editable fields and the fields back into changes. Each field is
 * its own signal, so typing in one doesn't touch the others. Reading compares every editable field
 * with what was shown at first, so only real differences are sent. Errors found here and errors
 * from the service have the same shape and are put beside the fields by the same function.
 */
import type {Signal} from '@lmco/core-runtime';
import {createSignal} from '@lmco/core-runtime';
import type {UserChanges, UserInfo} from '@lmco/smodule-user-info';
import {makePhoneForDisplay} from '@lmco/smodule-user-info';
import {t} from './texts';

/** Whatever is typed takes the place of the whole record, and of the error with it. */
export type Field = {readonly value: string; readonly error?: string};

/**
 * The phone is shown in the form but is not read back by readForm, so typing there would never be
 * saved.
 */
const FIELDS = ['firstName', 'lastName', 'phone', 'email', 'birthday', 'gender'] as const;
type FieldName = (typeof FIELDS)[number];
type ByField<T> = Readonly<Record<FieldName, T>>;
export type ProfileForm = ByField<Signal<Field>>;

/** "1991-08-23" reads "23.08.1991", and back. */
const printDate = (date: string): string => date.split('-').reverse().join('.');
const parseDate = (text: string): string => text.split('.').reverse().join('-');

/**
 * Comparing as text works because year, month and day stand in that order with leading zeros.
 */
const EARLIEST_BIRTHDAY = '1900-01-01';

/**
 * Expects the year first and reads it as UTC. The NaN check has to come first, since toISOString
 * throws on an invalid date. The round trip then catches days that don't exist: 2001-02-30 may be
 * read as 2 March, whose text doesn't start with 2001-02-30.
 */
const isBirthday = (date: string, now: number): boolean => {
  const time = Date.parse(date);
  return (
    // Of "2001-02-30" the parser makes another day, or none.
    !Number.isNaN(time) &&
    new Date(time).toISOString().startsWith(date) &&
    date >= EARLIEST_BIRTHDAY &&
    time < now
  );
};

/**
 * Serves both to fill the form and to tell what has changed, so the two can't drift apart. The
 * e-mail comes from displayEmail, not from email.
 */
const getShownValues = (user: UserInfo): ByField<string> => ({
  firstName: user.firstName ?? '',
  lastName: user.lastName ?? '',
  phone: user.currentPhone ? makePhoneForDisplay(user.currentPhone) : '',
  email: user.displayEmail ?? '',
  birthday: user.bdate ? printDate(user.bdate) : '',
  gender: user.gender ?? '',
});

export const makeForm = (user: UserInfo): ProfileForm => {
  const values = getShownValues(user);
  return Object.fromEntries(
    FIELDS.map(name => [name, createSignal<Field>({value: values[name]})]),
  ) as unknown as ProfileForm;
};

const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

type Errors = Partial<ByField<string>>;
type Mutable<T> = {-readonly [Key in keyof T]: T[Key]};

/** What the customer has changed, and what of it can't be saved. */
export const readForm = (
  form: ProfileForm,
  user: UserInfo,
  now: number,
): {readonly changes: Partial<UserChanges>; readonly errors: Errors} => {
  const before = getShownValues(user);
  const changes: Mutable<Partial<UserChanges>> = {};
  const errors: Mutable<Errors> = {};
  // Gives undefined for an untouched field and an empty string for a cleared one, so callers must
  // compare with undefined and not test for truth.
  const readChanged = (name: FieldName): string | undefined => {
    const value = form[name].get().value.trim();
    return value === before[name] ? undefined : value;
  };

  const [firstName, lastName, email, birthday, gender] = (
    ['firstName', 'lastName', 'email', 'birthday', 'gender'] as const
  ).map(readChanged);
  if (firstName !== undefined) changes.firstName = firstName;
  if (lastName !== undefined) changes.lastName = lastName;
  if (email !== undefined) {
    // An emptied e-mail is a valid change, while an emptied birthday is refused below, as an empty
    // text is no date.
    if (email === '' || EMAIL.test(email)) changes.email = email;
    else errors.email = t('emailInvalid');
  }
  if (birthday !== undefined) {
    const bdate = parseDate(birthday);
    if (isBirthday(bdate, now)) changes.bdate = bdate;
    else errors.birthday = t('birthdayInvalid');
  }
  if (gender === 'male' || gender === 'female') changes.gender = gender;
  return {changes, errors};
};

const fieldOfServer: Readonly<Record<string, FieldName>> = {
  firstName: 'firstName',
  lastName: 'lastName',
  email: 'email',
  bdate: 'birthday',
};

/** The fields that the service refuses: it names them "user.bdate" or "bdate". */
export const readServerErrors = (errors: Readonly<Record<string, unknown>> = {}): Errors =>
  Object.fromEntries(
    Object.entries(errors).flatMap(([path, text]) => {
      // Takes the last part of the path: user.bdate gives bdate, which is the birthday field.
      // Names not in the table and values that aren't text are dropped.
      const field = fieldOfServer[path.split('.').at(-1) ?? ''];
      return field && typeof text === 'string' ? [[field, text]] : [];
    }),
  );

export const showErrors = (form: ProfileForm, errors: Errors): void => {
  for (const name of FIELDS) {
    const error = errors[name];
    // Keeps what was typed. Fields without a new error are left as they are.
    if (error !== undefined) form[name].update(({value}) => ({value, error}));
  }
};
