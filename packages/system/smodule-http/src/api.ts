import type {DispatchEffect} from '@lmco/core-runtime';
import {singleModule} from '@lmco/core-runtime';
import type {IgnoredErrors} from './ignored-errors';
import type {Msg} from './messages';
import {abort, makeHttpDelete, makeHttpGet, makeHttpPatch, makeHttpPost, makeHttpPut, msgs} from './messages';
import type {PublicState, State} from './state';
import type {HttpRequest} from './types';

export const http = singleModule<Msg, PublicState, HttpFlags, State>('shared-http', 'smodule');
export const instanceModuleId = http.id;
export const moduleId = http.moduleId;

export type HttpFlags = {readonly ignoredErrorRequests?: IgnoredErrors};

export const spawnHttpModule = http.spawn;

export const getHttpModule = http.find;

/** An effect that sends the request, after `delay` milliseconds when one is given. */
export type SendRequest = <Body = unknown, Extra = undefined>(
  request: HttpRequest<Body, Extra>,
  delay?: number,
) => DispatchEffect;

const sender =
  (makeMessage: typeof makeHttpGet): SendRequest =>
  (request, delay) =>
    http.send(makeMessage(request, delay));

/** Features reach the server only through this API. */
export const publicHttpApi = {
  get: sender(makeHttpGet),
  post: sender(makeHttpPost),
  put: sender(makeHttpPut),
  delete: sender(makeHttpDelete),
  patch: sender(makeHttpPatch),
  /** Cancels the requests with this id. Their responses aren't delivered. */
  abort: (requestId: string): DispatchEffect => http.send(abort(requestId)),
};

/** Cancels the request for a list page that is no longer needed. */
export const makeCancelHttpEffect = (key: string): DispatchEffect => http.send(msgs.cancel(key));
