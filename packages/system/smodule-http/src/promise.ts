import type {BaseModule} from '@lmco/core-runtime';
import {readAnswer} from './answers';
import {publicHttpApi} from './api';
import type {HttpAnswer, HttpRequest, RequestContent} from './types';

export type ModuleRequest<Body> = Pick<
  HttpRequest<Body>,
  'path' | 'schema' | 'timeout' | 'requestId' | 'host' | 'headers' | 'isBackgroundTask' | 'isLowPriority'
> &
  RequestContent;

/**
 * Sends a request of a class module and returns a promise: `await requestBy(this, 'post', {path, data,
 * schema})`.
 */
export const requestBy = async <Body = unknown>(
  module: Pick<BaseModule, 'id' | 'getCb' | 'execCb'>,
  method: 'get' | 'post' | 'put' | 'delete' | 'patch',
  request: ModuleRequest<Body>,
): Promise<Body> => {
  const endpoint = request.path.template.replace(/\?.*|\|\w+/g, '');
  const resultMsg = module.getCb<HttpAnswer<Body>>(`${method} ${endpoint}`);
  const effect = publicHttpApi[method]<Body>({...request, invoker: {moduleId: module.id, resultMsg}});
  const answer = readAnswer(await module.execCb(resultMsg, effect));
  if (answer.ok) return answer.success;
  throw answer.error;
};
