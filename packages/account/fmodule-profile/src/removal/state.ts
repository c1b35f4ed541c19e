export type SentCode = {
  readonly phone: string;
  readonly phoneToken: string;
  readonly codeRequestedAt: number;
};

export type State = {
  /** The code from an earlier visit to this screen. */
  readonly earlierCode?: SentCode;
  /** Token that is sent to the server with the code. `undefined` until the screen is open. */
  readonly phoneToken?: string;
  readonly codeRequestedAt: number;
  readonly code: string;
  readonly codeError?: string;
  readonly isLoading: boolean;
  /** Whether the code was sent but the response was lost, so the account may have been removed. */
  readonly isResponseLost?: boolean;
};

export const makeInitialState = (): State => ({codeRequestedAt: 0, code: '', isLoading: false});
