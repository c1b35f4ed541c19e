import type {HttpErrorImpl} from './errors';

/** Whether the server may have carried out the request despite this error. */
export const isOutcomeUnknown = ({status}: Pick<HttpErrorImpl, 'status'>): boolean =>
  status === 0 || status === 408 || status >= 500;
