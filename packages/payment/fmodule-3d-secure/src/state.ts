export type WebViewSource = {readonly uri: string};

/** The result that the bank's page has shown at its end. */
export type BankPageResult = 'paid' | 'refused';

export type State = {
  readonly type:
    | 'LOADING'
    | 'LOADED'
    | 'FAILED'
    /** The customer may have paid on the previous page, so the server is asked before another one opens. */
    | 'REOPENING'
    /** The server is asked whether the payment is confirmed. */
    | 'CHECKING'
    /** The invoker has received the result. */
    | 'ENDED';
  readonly data: {
    readonly webViewSource?: WebViewSource | undefined;
    /** How often the server was asked. */
    readonly checks: number;
    readonly resultOnPage?: BankPageResult | undefined;
    /** When the server was first asked. */
    readonly firstCheckedAt?: number;
  };
};

export const initialState: State = {type: 'LOADING', data: {checks: 0}};
