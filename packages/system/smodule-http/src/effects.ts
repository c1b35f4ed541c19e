import type {AnswerType, Nothing} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {EHTTPMethod, HttpHeaders} from './types';

/** A request as it is passed to `fetch`. */
export type OutgoingRequest = {
  readonly ticket: number;
  readonly url: string;
  readonly method: EHTTPMethod;
  readonly headers: HttpHeaders;
  readonly body?: string;
  readonly timeout: number;
  readonly isLowPriority?: boolean | undefined;
};

/** A request to a full URL whose response isn't used, such as a tracking pixel. */
export type PlainCall = {
  readonly url: string;
  readonly headers?: HttpHeaders;
  /** Message that is sent when the call has ended, successfully or not. */
  readonly finishMsg?: AnswerType<Nothing>;
};

export const effects = e.effects(
  {
    send: e.payload<OutgoingRequest>(),
    stop: e.payload<number>(),
    call: e.payload<PlainCall>(),
    /** Sends `returned` with this ticket when the connection is back. */
    awaitReconnection: e.payload<number>(),
    dropLowPriorityRequests: e.payload('void'),
  },
  'sharedHttp',
);

export const makeHttpEffect = effects.call;
