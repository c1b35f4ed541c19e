import {AbortErrorName, isUnauthorizedError} from '@lmco/smodule-http';
import type {ErrorReporter} from '@lmco/smodule-monitoring';

/** Error handler for cart requests that have no other one. */
export const getDefaultErrorHandler =
  (monitor: Pick<ErrorReporter, 'captureException'>, _unused: unknown, onUnauthorized: () => void) =>
  (error: Error): void => {
    // Aborting a request is deliberate, so it isn't reported.
    if (error.name !== AbortErrorName) monitor.captureException(error);
    if (isUnauthorizedError(error)) onUnauthorized();
  };
