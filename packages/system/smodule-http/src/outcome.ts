import {HttpErrorImpl} from './errors';

/**
 * Whether the server may have carried out the request despite this error. An error of another type means that
 * a successful response can't be read.
 */
export const isOutcomeUnknown = (error: Error): boolean =>
  !(error instanceof HttpErrorImpl) || error.status === 0 || error.status === 408 || error.status >= 500;
