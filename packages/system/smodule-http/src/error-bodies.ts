import * as z from '@lmco/core-schema';
import {ErrorType, ResponseError} from './errors';

const ErrorMessages = z.object({
  errorMessages: z.array(z.object({type: z.nullish(z.string()), humanMessage: z.nullish(z.string())})),
});

const firstErrorMessage = (body: string) => z.readJSON(ErrorMessages, body)?.errorMessages[0];

/** Returns the server's error message for the customer, or an empty string. */
export const getErrorHumanMessage = (body: string): string => firstErrorMessage(body)?.humanMessage ?? '';

export const convertToResponseError = (failure: {
  readonly body: string;
  readonly message: string;
}): ResponseError => {
  const reason = firstErrorMessage(failure.body);
  const error = new ResponseError(failure.message);
  error.type = Object.values(ErrorType).find(type => type === reason?.type) ?? null;
  error.humanMessage = reason?.humanMessage ?? null;
  return error;
};

// The subscription endpoints return one error as `{error, humanMessage, message}`, not a list.

export type ShortError = {readonly error: string; readonly humanMessage: string; readonly message: string};

export const makeUnknownError = (): ShortError => ({error: 'unknown_error', humanMessage: '', message: ''});

const has = <Key extends string>(value: unknown, ...keys: Key[]): value is Readonly<Record<Key, unknown>> =>
  typeof value === 'object' && value !== null && keys.every(key => key in value);

export const isBusinessErrorWithResponse = (value: unknown): value is ShortError =>
  has(value, 'error', 'humanMessage');
export const isViewableError = (value: unknown): value is ShortError =>
  isBusinessErrorWithResponse(value) && Boolean(value.error && value.humanMessage);
export const isErrorV1 = isBusinessErrorWithResponse;
export const isOfferV1 = (value: unknown): value is {readonly announcement: unknown} =>
  has(value, 'announcement');

export const addSpaceInStringEnd = (value: string): string =>
  /[ \u00A0\n]$/.test(value) ? value : `${value} `;

export const isOpenFromDeeplink = (source: string | null | undefined): boolean =>
  !source || source === 'deeplink' || source === 'payment processing';
