import {ErrorMonitor} from '@lmco/smodule-monitoring';

/** Returns whether it has handled the error. */
export type ErrorHandler = (error: unknown) => boolean;

export type ErrorHandlerService = {
  readonly addErrorHandler: (handler: ErrorHandler) => void;
  readonly removeErrorHandler: (handler: ErrorHandler) => void;
  /** Reports an error. The screen that was added last shows it, or else the next one that handles errors. */
  readonly handleError: (error: unknown) => void;
};

export const createErrorHandlerService = (report: (error: unknown) => void): ErrorHandlerService => {
  let handlers: readonly ErrorHandler[] = [];
  return {
    addErrorHandler: handler => {
      handlers = [handler, ...handlers];
    },
    removeErrorHandler: handler => {
      handlers = handlers.filter(other => other !== handler);
    },
    handleError: error => {
      report(error);
      handlers.some(handler => handler(error));
    },
  };
};

export const errorHandlerService = createErrorHandlerService(error => ErrorMonitor.captureException(error));

export type ErrorWrapperDeps = {readonly errorHandlerService?: ErrorHandlerService};

export const getErrorWrapperDeps = (): ErrorWrapperDeps => ({errorHandlerService});
