export type {ResponseOrError} from './src/answers';
export {
  extractResponse,
  extractResponseOrError,
  extractStatus,
  handleResponse,
  makeAnswer,
  makeRefusal,
  processResponse,
  readAnswer,
} from './src/answers';
export type {HttpFlags, SendRequest} from './src/api';
export {
  getHttpModule,
  instanceModuleId,
  makeCancelHttpEffect,
  moduleId,
  publicHttpApi,
  spawnHttpModule,
} from './src/api';
export type {ClientUrl} from './src/client/api-client';
export {
  ApiClient,
  ApiGatewayClient,
  apiClient,
  BaseApiClient,
  logHttpError,
  processZodSchema,
} from './src/client/api-client';
export type {CallOptions} from './src/client/options';
export type {UrlArgs} from './src/client/urls';
export {URLS} from './src/client/urls';
export type {PlainCall} from './src/effects';
export {makeHttpEffect} from './src/effects';
export type {ShortError} from './src/error-bodies';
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
export type {ErrorResponse, MonitorEvent, MonitorException} from './src/errors';
export {
  AbortError,
  AbortErrorName,
  BusinessError,
  ErrorType,
  ForbiddenError,
  getException,
  HttpErrorImpl,
  isBusinessError,
  isCommonError,
  isCommonException,
  isFeatureToggleNotFoundException,
  isNetworkError,
  isNetworkFailedException,
  isNotFoundError,
  isNotFoundException,
  isRemoteError,
  isUnauthorizedError,
  NETWORK_ERROR_MESSAGE,
  NetworkError,
  NotFoundError,
  ResponseError,
  TooManyRequests,
  UnauthorizedError,
} from './src/errors';
export {getImageHeaders, initGlobalHeaders} from './src/global-headers';
export {
  createHeaders,
  EUserDataHeaderKeys,
  headersOf,
  initHooks,
  prepareDefaultHeaders,
} from './src/headers';
export type {IgnoredErrors} from './src/ignored-errors';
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
export {isOwnUrl} from './src/own-hosts';
export type {AddressParams} from './src/paths/address-params';
export {stringifyAddressParams} from './src/paths/address-params';
export type {GeoRect, Id, PathEntry} from './src/paths/entry';
export {at as endpoint, prepareArgs, query as withQuery} from './src/paths/entry';
export {Paths} from './src/paths/index';
export {STORES_V2_SHIPPING_METHODS} from './src/paths/shipping-methods';
export type {ModuleRequest} from './src/promise';
export {requestBy} from './src/promise';
export {regRefusalWatch} from './src/refusals';
export {EResponseStatusCode, StatusCode} from './src/status-codes';
export {makeSharedHttp, overrideHttpHeader} from './src/tasks';
export type {
  AppRecord,
  HttpAnswer,
  HttpHeaders,
  HttpRequest,
  HttpSchema,
  HttpSuccess,
  JsonText,
  RequestContent,
} from './src/types';
export {EHTTPMethod} from './src/types';
