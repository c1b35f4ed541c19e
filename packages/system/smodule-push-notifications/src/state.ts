import type {Invoker} from '@lmco/core-runtime';

export type TokenListener = Invoker<string>;

type Data = {
  /** Missing until one is known, and on phones without push services. */
  readonly remoteMsgToken?: string | undefined;
  readonly tokenListeners: readonly TokenListener[];
  /** The service knows whose phone this is. */
  readonly isTokenSaved: boolean;
};

export type State = {readonly type: 'INITIALIZING' | 'READY'; readonly data: Data};

export const initialState: State = {
  type: 'INITIALIZING',
  data: {tokenListeners: [], isTokenSaved: false},
};

export const withData = (state: State, change: Partial<Data>): State => ({
  ...state,
  data: {...state.data, ...change},
});
