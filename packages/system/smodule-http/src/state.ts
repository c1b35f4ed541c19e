import type {Outcome} from './messages';
import type {AnyRequest, HttpHeaders} from './types';

export type Response = Exclude<Outcome, {readonly status: 0}>;

export type Pending = {
  readonly request: AnyRequest;
  /** What was sent. Missing while the request waits. */
  readonly sent?: {
    readonly url: string;
    /** The customer's token at that time. `isSigned` tells whether the request carried it. */
    readonly accessToken: string | undefined;
    readonly isSigned: boolean;
  };
  /** Ticket of the running request that this one waits for, to use its response or to be sent after it. */
  readonly waitsForTicket?: number;
  /** When this request began to wait for `waitsForTicket`. */
  readonly waitingSince?: number;
  /** The request was lost, and is sent again when the connection is back. */
  readonly isLost?: boolean;
};

export type PublicState = {readonly headers: HttpHeaders};

export type State = {
  /** The part that other modules can read. It changes only when the headers do. */
  readonly shown: PublicState;
  readonly nextTicket: number;
  readonly pending: ReadonlyMap<number, Pending>;
  readonly answers: CachedAnswers;
};

/** Cached responses. They belong to the customer whose token is `owner`. */
export type CachedAnswers = {
  readonly owner: string | undefined;
  readonly byRequest: ReadonlyMap<string, {readonly response: Response; readonly until: number}>;
};
