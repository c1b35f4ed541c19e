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

/** Base class for the errors of `ApiClient`. `response` is set if the server responded. */
class ClientError extends Error {
  response?: ErrorResponse;

  constructor(
    override readonly name: string,
    readonly type: string,
    message: string,
  ) {
    super(message);
  }
}

export class BusinessError extends ClientError {
  readonly businessMessage: string | undefined;
  readonly code: string | number | undefined;
  readonly details: unknown;

  constructor(reason: {
    readonly message?: string;
    readonly code?: string | number;
    readonly type?: string;
    readonly details?: unknown;
    readonly response?: ErrorResponse;
  }) {
    super('BusinessError', reason.type || 'business-error', reason.message || 'Business Found');
    this.businessMessage = reason.message;
    this.code = reason.code;
    this.details = reason.details;
    this.response = reason.response;
  }
}

export class NotFoundError extends ClientError {
  constructor(message = 'Not Found') {
    super('NotFoundError', 'not-found', message);
  }
}

export class UnauthorizedError extends ClientError {
  constructor(message = 'Unauthorized') {
    super('UnauthorizedError', 'unauthorized', message);
  }
}

export class ForbiddenError extends ClientError {
  constructor(message = 'Forbidden') {
    super('ForbiddenError', 'forbidden', message);
  }
}

export class TooManyRequests extends ClientError {
  constructor(message = 'Too Many Requests') {
    super('TooManyRequests', 'too-many-requests', message);
  }
}

export class NetworkError extends ClientError {
  constructor() {
    super('NetworkError', 'network-error', NETWORK_ERROR_MESSAGE);
  }
}

export class AbortError extends ClientError {
  constructor() {
    super(AbortErrorName, 'abort-error', 'Aborted');
  }
}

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
export const isBusinessError = (error: unknown): error is BusinessError => error instanceof BusinessError;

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
