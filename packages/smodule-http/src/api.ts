import type {DispatchEffect, ModuleHandle, Spawned} from '@lmco/core-runtime';
import {genModuleId, getSupervisor, makeDispatchEffect} from '@lmco/core-runtime';
import type {IgnoredErrors} from './ignored-errors';
import type {Msg} from './messages';
import {abort, makeHttpDelete, makeHttpGet, makeHttpPatch, makeHttpPost, makeHttpPut, msgs} from './messages';
import type {PublicState, State} from './state';
import type {HttpRequest} from './types';

export const moduleId = 'shared-http';
export const uniqId = 'smodule';
export const instanceModuleId = genModuleId<Msg, PublicState>(moduleId, uniqId);

export type HttpFlags = {readonly ignoredErrorRequests?: IgnoredErrors};

export const spawnHttpModule = (flags: HttpFlags): Spawned<State, Msg> =>
  getSupervisor().spawn(moduleId, flags) as Spawned<State, Msg>;

export const getHttpModule = (): ModuleHandle<State, Msg> | undefined =>
  getSupervisor().getModule<State, Msg>(instanceModuleId);

/** An effect that sends the request, after `delay` milliseconds when one is given. */
export type SendRequest = <Body = unknown, Extra = undefined>(
  request: HttpRequest<Body, Extra>,
  delay?: number,
) => DispatchEffect;

const sender =
  (makeMessage: typeof makeHttpGet): SendRequest =>
  (request, delay) =>
    makeDispatchEffect(makeMessage(request, delay), instanceModuleId);

/** The only way in which features reach the service. */
export const publicHttpApi = {
  get: sender(makeHttpGet),
  post: sender(makeHttpPost),
  put: sender(makeHttpPut),
  delete: sender(makeHttpDelete),
  patch: sender(makeHttpPatch),
  /** Cancels the requests under this id; they deliver no answer. */
  abort: (requestId: string): DispatchEffect => makeDispatchEffect(abort(requestId), instanceModuleId),
};

/** Stops a page request that a list no longer wants. */
export const makeCancelHttpEffect = (key: string): DispatchEffect =>
  makeDispatchEffect(msgs.cancel(key), instanceModuleId);
