import {camelizeKeys} from '@lmco/core-utils';
import type {ErrorResponse} from '../errors';
import {ResponseError} from '../errors';
import {EResponseStatusCode} from '../status-codes';
import type {HttpHeaders} from '../types';
import {BusinessError, ForbiddenError, NotFoundError, TooManyRequests, UnauthorizedError} from './errors';

/** A response whose body has been read. */
export type ReadResponse = {readonly status: number; readonly headers: HttpHeaders; readonly body: string};

type Fields = Readonly<Record<string, unknown>>;

const isFields = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

/**
 * Returns the fields of a JSON body. For other responses, returns the body or says that the content type is
 * missing.
 */
const readFields = ({headers, body}: ReadResponse): Fields | string => {
  const contentType = headers['content-type'];
  if (!contentType) return 'content-type is missing';
  if (!contentType.includes('application/json')) return body;
  try {
    const json = camelizeKeys(JSON.parse(body));
    return isFields(json) ? json : {};
  } catch {
    return body;
  }
};

const textOf = (value: unknown): string | undefined => (typeof value === 'string' ? value : undefined);

export type ErrorMessage = {
  readonly errorMessage: string | undefined;
  readonly errorType: string | undefined;
  readonly response?: Fields;
};

/** Returns the error message for the customer from any of the server's older error formats. */
export const getErrorMessage = ({response}: {readonly response: ReadResponse}): ErrorMessage => {
  const fields = readFields(response);
  if (typeof fields === 'string') return {errorMessage: fields, errorType: ''};
  if (typeof fields.error === 'string') return {errorMessage: fields.error, errorType: '', response: fields};
  const [first] = Array.isArray(fields.errorMessages) ? fields.errorMessages : [];
  const reason = isFields(first) ? first : {};
  const errors = isFields(fields.errors) ? fields.errors : {};
  return {
    errorMessage: textOf(reason.humanMessage ?? errors.base ?? Object.values(errors)[0]),
    errorType: textOf(reason.type ?? ''),
    response: fields,
  };
};

export const getErrorInfo = ({response}: {readonly response: ReadResponse}) => {
  const fields = readFields(response);
  return typeof fields === 'string'
    ? {message: fields}
    : {message: textOf(fields.title), type: textOf(fields.type), detail: textOf(fields.detail)};
};

const ERROR_CLASS_BY_STATUS: Readonly<
  Record<number, new (message?: string) => Error & {response?: ErrorResponse}>
> = {
  [EResponseStatusCode.UNAUTHORIZED]: UnauthorizedError,
  [EResponseStatusCode.FORBIDDEN]: ForbiddenError,
  [EResponseStatusCode.NOT_FOUND]: NotFoundError,
  [EResponseStatusCode.TOO_MANY_REQUESTS]: TooManyRequests,
};

/** Converts an error response to an error that carries the response's fields. */
export const errorOfResponse = (response: ReadResponse): Error & {readonly response?: ErrorResponse} => {
  const {status} = response;
  const {errorMessage, errorType, response: fields} = getErrorMessage({response});
  const info = getErrorInfo({response});
  const responseFields = {...fields, status} as ErrorResponse;
  const message = errorMessage ?? info.message;
  if (status === EResponseStatusCode.BUSINESS_ERROR) {
    return new BusinessError({
      message,
      type: errorType,
      code: responseFields.errorMessages?.[0]?.code,
      details: responseFields.details ?? responseFields.detail,
      response: responseFields,
    });
  }
  const error = new (ERROR_CLASS_BY_STATUS[status] ?? ResponseError)(message);
  error.response = responseFields;
  return error;
};
