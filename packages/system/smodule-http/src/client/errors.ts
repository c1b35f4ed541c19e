import type {ErrorResponse} from '../errors';
import {AbortErrorName, NETWORK_ERROR_MESSAGE} from '../errors';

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

export const isBusinessError = (error: unknown): error is BusinessError => error instanceof BusinessError;
