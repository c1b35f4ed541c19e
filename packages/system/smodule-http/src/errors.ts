import {StatusCode} from './status-codes';

export const NETWORK_ERROR_MESSAGE = 'Network request failed';
export const AbortErrorName = 'AbortError';

/** A failed request: the server's error response, or status 0 if there was no response. */
export class HttpErrorImpl<Extra = unknown> extends Error {
  constructor(
    readonly extra: Extra,
    readonly status: number,
    readonly body: string,
    message: string,
    name: string,
    stack?: string,
  ) {
    super(message);
    this.name = name;
    if (stack !== undefined) this.stack = stack;
  }
}

/** Fields of the server's error response, and its status. */
export type ErrorResponse = {
  readonly status: number;
  readonly errors?: Readonly<Record<string, unknown>>;
  readonly errorMessages?: readonly {
    readonly type?: string;
    readonly code?: string | number;
    readonly humanMessage?: string;
  }[];
  readonly [field: string]: unknown;
};

export enum ErrorType {
  Impossible = 'impossible',
  Validation = 'validation',
  /** The price is higher than the request says. */
  PriceChanged = 'price_changed',
}

export class ResponseError extends Error {
  response?: ErrorResponse;
  type: ErrorType | null = null;
  humanMessage: string | null = null;
}

const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null;

const responseStatus = (error: unknown): unknown => {
  if (error instanceof HttpErrorImpl) return error.status;
  return isRecord(error) && isRecord(error.response) ? error.response.status : undefined;
};

export const isRemoteError = (error: unknown): error is {readonly response: ErrorResponse} =>
  isRecord(error) && Boolean(error.response);
export const isNetworkError = (error: unknown): boolean =>
  isRecord(error) && error.message === NETWORK_ERROR_MESSAGE;
/** The requested item doesn't exist any more, so a retry is useless. */
export const isNotFoundError = (error: unknown): boolean => responseStatus(error) === StatusCode.NOT_FOUND;
/** Whether the same request may succeed later: after a timeout, a server error or a new sign-in. */
export const isTemporaryFailure = (status: number): boolean =>
  status < 400 || status === 401 || status === 408 || status === 429 || status >= 500;
export const isUnauthorizedError = (error: unknown): boolean =>
  responseStatus(error) === StatusCode.UNAUTHORIZED;
export const isCommonError = (error: unknown): boolean => responseStatus(error) === StatusCode.COMMON;

// Events of the error monitor.

export type MonitorException = {readonly value?: string; readonly type?: string};
export type MonitorEvent = {readonly exception?: {readonly values?: readonly MonitorException[]}};

/** Separates the message of a reported error from the path of its request. */
export const BEFORE_PATH = ' | in path: ';

/** Ignores the path, and numbers that only contain the status, such as the id 40412. */
const containsStatus = ({value = ''}: MonitorException, status: number): boolean => {
  const [message = ''] = value.split(BEFORE_PATH);
  return message.match(/\d+/g)?.includes(String(status)) ?? false;
};

export const getException = (event: MonitorEvent): MonitorException | undefined =>
  event.exception?.values?.[0];
export const isFeatureToggleNotFoundException = ({value}: MonitorException): boolean =>
  value?.startsWith('FeatureToggles') ?? false;
export const isNetworkFailedException = ({value}: MonitorException): boolean =>
  value === NETWORK_ERROR_MESSAGE;
export const isNotFoundException = (exception: MonitorException): boolean =>
  exception.type === 'NotFoundError' || containsStatus(exception, StatusCode.NOT_FOUND);
export const isCommonException = (exception: MonitorException): boolean =>
  exception.type === 'BusinessError' || containsStatus(exception, StatusCode.COMMON);
