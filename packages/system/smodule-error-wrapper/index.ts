export {isNetworkError} from '@lmco/smodule-http';
export type {ErrorHandlerService} from './src/error-handler-service';
export {
  errorHandlerService,
  getErrorWrapperDeps,
} from './src/error-handler-service';
export {getErrorMessage} from './src/error-message';
export {ErrorWrapperModel, makeWrapperModelProps} from './src/error-wrapper-model';
