export {
  extractResponse,
  extractResponseOrError,
  extractStatus,
  extraOf,
  handleResponse,
  makeAnswer,
  makeErrorAnswer,
  processResponse,
  readAnswer,
} from './src/answers';
export {
  getHttpModule,
  instanceModuleId,
  makeCancelHttpEffect,
  moduleId,
  publicHttpApi,
  spawnHttpModule,
} from './src/api';
export {
  ApiClient,
  ApiGatewayClient,
  apiClient,
  BaseApiClient,
  logHttpError,
  processZodSchema,
} from './src/client/api-client';
export {
  AbortError,
  BusinessError,
  ForbiddenError,
  isBusinessError,
  NetworkError,
  NotFoundError,
  TooManyRequests,
  UnauthorizedError,
} from './src/client/errors';
export {createHeaders, initHooks} from './src/client/headers';
export {URLS} from './src/client/urls';
export {makeHttpEffect} from './src/effects';
export {
  addSpaceInStringEnd,
  convertToResponseError,
  getErrorHumanMessage,
  isBusinessErrorWithResponse,
  isErrorV1,
  isOfferV1,
  isOpenFromDeeplink,
  isViewableError,
  makeUnknownError,
} from './src/error-bodies';
export {regErrorResponseWatcher} from './src/error-response-watchers';
export {
  AbortErrorName,
  ErrorType,
  getException,
  HttpErrorImpl,
  isCommonError,
  isCommonException,
  isFeatureToggleNotFoundException,
  isNetworkError,
  isNetworkFailedException,
  isNotFoundError,
  isNotFoundException,
  isRemoteError,
  isTemporaryFailure,
  isUnauthorizedError,
  NETWORK_ERROR_MESSAGE,
  ResponseError,
} from './src/errors';
export {getImageHeaders, initGlobalHeaders} from './src/global-headers';
export {EUserDataHeaderKeys, makeRequestHeaders, prepareDefaultHeaders} from './src/headers';
export {IGNORED_HTTP_ERRORS_URLS} from './src/ignored-errors';
export {
  abort,
  defineGlobalHeaders,
  MsgType,
  makeHttpDelete,
  makeHttpGet,
  makeHttpPatch,
  makeHttpPost,
  makeHttpPut,
} from './src/messages';
export {isOutcomeUnknown} from './src/outcome';
export {isOwnUrl} from './src/own-hosts';
export {stringifyAddressParams} from './src/paths/address-params';
export type {Id, PathEntry} from './src/paths/entry';
export {at as endpoint, prepareArgs, query as withQuery} from './src/paths/entry';
export {Paths} from './src/paths/index';
export {STORES_V2_SHIPPING_METHODS} from './src/paths/shipping-methods';
export type {ModuleRequest} from './src/promise';
export {requestBy} from './src/promise';
export {EResponseStatusCode, StatusCode} from './src/status-codes';
export {makeSharedHttp, overrideHttpHeader} from './src/tasks';
export type {
  AppRecord,
  Charge,
  HttpAnswer,
  HttpRequest,
  HttpSchema,
} from './src/types';
export {EHTTPMethod} from './src/types';
