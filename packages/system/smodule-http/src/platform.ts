import {provideEnv} from '@lmco/core-runtime';
import {delay, noop, notifyRequestEnded, trackPendingRequest} from '@lmco/core-utils';
import {AbortErrorName} from './errors';
import {authorization} from './headers';
import type {Outcome} from './messages';
import {sendRequest} from './send-request';
import type {CompleteResponse, RequestOptions} from './send-request.types';

export const isAnswered = (outcome: Outcome): outcome is CompleteResponse => outcome.status !== 0;
export const isSuccess = (outcome: Outcome): outcome is CompleteResponse =>
  outcome.status >= 200 && outcome.status < 300;

/** Never rejects: a failure is returned with status 0. */
const sendSafely = async (url: string, options: Parameters<typeof sendRequest>[1]): Promise<Outcome> => {
  try {
    return await sendRequest(url, options);
  } catch (error) {
    // A browser aborts requests when the customer leaves the page. Without this delay, the page would treat
    // that as a lost connection and react to it. A page that is left never gets past the delay.
    await delay(0);
    const {stack} = error instanceof Error ? error : new Error(String(error));
    return {status: 0, name: options.signal.aborted ? AbortErrorName : 'NetworkError', stack};
  }
};

/** Sends a request. Always ends within the timeout, even if the platform keeps a dead connection open. */
export const callPlatform = async (
  url: string,
  init: RequestOptions,
  timeout: number,
  signal?: AbortSignal,
): Promise<Outcome> => {
  const controller = new AbortController();
  const stop = () => controller.abort();
  if (signal?.aborted) stop();
  signal?.addEventListener('abort', stop);
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeoutOutcome = new Promise<Outcome>(resolve => {
    timer = setTimeout(() => {
      resolve({status: 0, name: 'TimeoutError'});
      stop();
    }, timeout);
  });
  try {
    const outcome = await trackPendingRequest(
      Promise.race([sendSafely(url, {...init, signal: controller.signal}), timeoutOutcome]),
    );
    if (!signal?.aborted) notifyRequestEnded(isAnswered(outcome));
    return outcome;
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', stop);
  }
};

/**
 * Browsers have six connections to the server and phones five. The others stay free for requests that the
 * customer waits for.
 */
const MAX_LOW_PRIORITY_REQUESTS = 2;

let runningLowPriority = 0;
const waiting = new Set<() => void>();

let endedSessions = 0;

/** Drops the queued low-priority requests of a customer who signs out. */
export const dropLowPriorityRequests = (): void => {
  endedSessions += 1;
};

/** Signs a queued request with the current token, which may have changed since. */
const signWithCurrentToken = (init: RequestOptions) => {
  const headers = new Headers(init.headers);
  const {accessToken} = provideEnv('aside', undefined);
  if (accessToken && headers.has('Authorization')) headers.set('Authorization', authorization(accessToken));
  return {...init, headers};
};

const ABORTED: Outcome = {status: 0, name: AbortErrorName};

const startNextRequest = () => {
  for (const next of [...waiting].slice(0, 1)) next();
};

/** Like `callPlatform`, for low-priority requests: only two run at a time, the others are queued. */
export const callWithLowPriority: typeof callPlatform = (url, init, timeout, signal) =>
  new Promise(resolve => {
    const session = endedSessions;
    const go = (signed = init) => {
      runningLowPriority += 1;
      releaseOrCancel = () => {
        releaseOrCancel = noop;
        runningLowPriority -= 1;
        startNextRequest();
      };
      void callPlatform(url, signed, timeout, signal).then(outcome => {
        releaseOrCancel();
        resolve(outcome);
      });
    };
    const sendQueued = () => {
      waiting.delete(sendQueued);
      const signed = signWithCurrentToken(init);
      if (session === endedSessions || !signed.headers.has('Authorization')) return go(signed);
      resolve(ABORTED);
      startNextRequest();
    };
    let releaseOrCancel = () => {
      waiting.delete(sendQueued);
      resolve(ABORTED);
    };
    signal?.addEventListener('abort', () => releaseOrCancel());
    if (runningLowPriority < MAX_LOW_PRIORITY_REQUESTS) go();
    else waiting.add(sendQueued);
  });
