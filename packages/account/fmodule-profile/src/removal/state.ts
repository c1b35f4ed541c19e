export type SentCode = {
  readonly phone: string;
  readonly phoneToken: string;
  readonly codeRequestedAt: number;
};

export type State = {
  /** Of an earlier visit. */
  readonly earlierCode?: SentCode;
  /** Goes to the service together with the code. Without one the screen isn't open yet. */
  readonly phoneToken?: string;
  readonly codeRequestedAt: number;
  readonly code: string;
  /** What is wrong with the code. */
  readonly codeError?: string;
  readonly isLoading: boolean;
  /** The code was sent and nobody has answered: the account may be gone. */
  readonly isUnanswered?: boolean;
};

export const makeInitialState = (): State => ({codeRequestedAt: 0, code: '', isLoading: false});
