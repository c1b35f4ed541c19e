import type {Outcome} from './messages';
import type {HttpHeaders} from './types';

export type CompleteResponse = Exclude<Outcome, {readonly status: 0}>;

export type RequestOptions = {
  readonly method?: string;
  readonly headers?: HttpHeaders | Headers;
  readonly body?: string;
};

/** Sends a request and reads the whole response. Rejects if there is none. */
export type SendRequest = (
  url: string,
  options: RequestOptions & {readonly signal: AbortSignal},
) => Promise<CompleteResponse>;
