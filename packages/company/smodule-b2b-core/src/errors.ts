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

/**
 * Whether the customer has left the company on another device. This package shows a message about that, so
 * callers don't need to.
 */
export const isCompanyGone = (error: unknown): boolean =>
  error instanceof HttpErrorImpl && error.status === 404;

/**
 * Returns the server's message for the customer about a refused request. Takes the error, its body or the
 * parsed body.
 */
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
