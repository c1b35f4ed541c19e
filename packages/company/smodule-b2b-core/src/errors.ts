import {parseJSON} from '@lmco/core-runtime';
import {HttpErrorImpl} from '@lmco/smodule-http';
import {t} from './texts';

type Fields = Readonly<Record<string, unknown>>;
const isFields = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

const readText = (value: unknown): string => {
  const first: unknown = Array.isArray(value) ? value[0] : value;
  return typeof first === 'string' ? first.trim() : '';
};

const parseBody = (error: unknown): unknown => {
  const body = isFields(error) && 'body' in error ? error.body : error;
  if (typeof body !== 'string') return body;
  const parsed = parseJSON(body);
  return parsed.ok ? parsed.success : undefined;
};

/** The customer has left it on another phone. This package says so by itself: who asked has nothing to add. */
export const isCompanyGone = (error: unknown): boolean =>
  error instanceof HttpErrorImpl && error.status === 404;

/** What the service wants said of its refusal. Takes a refused answer's error, its body, or what was read of that. */
export const getErrorHumanMessage = (error: unknown): string => {
  const body = parseBody(error);
  const {errorMessages, errors}: Fields = isFields(body) ? body : {};
  const message: unknown = Array.isArray(errorMessages) ? errorMessages[0] : undefined;
  const byField = isFields(errors) ? errors : {};
  return (
    (isFields(message) && readText(message.humanMessage)) ||
    readText(byField.base) ||
    readText(Object.values(byField)[0]) ||
    t('somethingWentWrong')
  );
};
