import type {Outcome} from './messages';
import type {AnyRequest, HttpHeaders} from './types';

export type Response = Exclude<Outcome, {readonly status: 0}>;

export type Pending = {
  readonly request: AnyRequest;
  /** What went out; missing while the request waits. */
  readonly sent?: {
    readonly url: string;
    /** The customer of that moment, and whether the request was signed with their token. */
    readonly accessToken: string | undefined;
    readonly isSigned: boolean;
  };
  /** The ticket of the same question that is on its way already: its answer will do. */
  readonly leader?: number;
  /** When it began to wait for that. */
  readonly since?: number;
  /** It goes out again when the internet returns. */
  readonly isLost?: boolean;
};

export type PublicState = {readonly headers: HttpHeaders};

export type State = {
  /** What others may read; it changes with the headers only. */
  readonly shown: PublicState;
  readonly nextTicket: number;
  readonly pending: ReadonlyMap<number, Pending>;
  readonly answers: Answers;
};

/** Kept answers belong to the customer who got them. */
export type Answers = {
  readonly owner: string | undefined;
  readonly byRequest: ReadonlyMap<string, {readonly response: Response; readonly until: number}>;
};
