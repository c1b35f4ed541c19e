import {AbortErrorName, isUnauthorizedError} from '@lmco/smodule-http';
import type {ErrorReporter} from '@lmco/smodule-monitoring';

/** For requests of the cart that nobody else answers for. */
export const getDefaultErrorHandler =
  (monitor: Pick<ErrorReporter, 'captureException'>, _unused: unknown, onUnauthorized: () => void) =>
  (error: Error): void => {
    // Whoever aborts a request knows.
    if (error.name !== AbortErrorName) monitor.captureException(error);
    if (isUnauthorizedError(error)) onUnauthorized();
  };
