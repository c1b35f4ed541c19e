export type State = {
  readonly type:
    | 'OPEN'
    | 'FAILED'
    /** The server is asked what the bank has decided. */
    | 'CHECKING'
    /** The invoker has received the result. */
    | 'ENDED';
  readonly checks: number;
  /** When the server was first asked. */
  readonly firstCheckedAt?: number | undefined;
  /** The bank's page has ended, with or without success. `false` if the customer has turned back. */
  readonly hasBankPageEnded: boolean;
  /** The customer wants to open the bank's page again. */
  readonly isReopening?: boolean | undefined;
  /** Replaces the URL from the checkout, which may be stale. */
  readonly link?: string | undefined;
};

export const initialState: State = {type: 'OPEN', checks: 0, hasBankPageEnded: false};
