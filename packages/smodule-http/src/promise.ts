import type {BaseModule} from '@lmco/core-runtime';
import {stringifyJSON} from '@lmco/core-runtime';
import {decamelizeKeys} from '@lmco/core-utils';
import {readAnswer} from './answers';
import {publicHttpApi} from './api';
import type {HttpAnswer, HttpRequest} from './types';

export type ModuleRequest<Body> = Pick<
  HttpRequest<Body>,
  'path' | 'schema' | 'timeout' | 'requestId' | 'host' | 'headers' | 'isBackgroundTask'
> & {
  /** The body; its keys are sent in snake case. */
  readonly data?: Readonly<Record<string, unknown>>;
};

/** A request of a class module as a promise: `await requestBy(this, 'post', {path, data, schema})`. */
export const requestBy = async <Body = unknown>(
  module: Pick<BaseModule, 'id' | 'getCb' | 'execCb'>,
  method: 'get' | 'post' | 'put' | 'delete' | 'patch',
  {data, ...request}: ModuleRequest<Body>,
): Promise<Body> => {
  const resultMsg = module.getCb<HttpAnswer<Body>>();
  const body = data && stringifyJSON(decamelizeKeys(data));
  const effect = publicHttpApi[method]<Body>({...request, body, invoker: {moduleId: module.id, resultMsg}});
  const answer = readAnswer(await module.execCb(resultMsg, effect));
  if (answer.ok) return answer.success;
  throw answer.error;
};
