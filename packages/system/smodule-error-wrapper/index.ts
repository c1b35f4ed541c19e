export {isNetworkError} from '@lmco/smodule-http';
export type {ErrorHandler, ErrorHandlerService, ErrorWrapperDeps} from './src/error-handler-service';
export {
  createErrorHandlerService,
  errorHandlerService,
  getErrorWrapperDeps,
} from './src/error-handler-service';
export {getErrorMessage} from './src/error-message';
export type {WrapperModelProps, WrapperProps} from './src/error-wrapper-model';
export {ErrorWrapperModel, makeWrapperModelProps} from './src/error-wrapper-model';
