export type WebViewSource = {readonly uri: string};

/** What the bank's page has said at its end. */
export type BankWord = 'paid' | 'refused';

export type State = {
  readonly type:
    | 'LOADING'
    | 'LOADED'
    | 'FAILED'
    /** The former page may have been paid on: the service is asked before there is another one. */
    | 'REOPENING'
    /** The service is asked whether the payment is confirmed. */
    | 'CHECKING'
    /** Whoever waits has heard what came of it. */
    | 'ENDED';
  readonly data: {
    readonly webViewSource?: WebViewSource | undefined;
    /** How often the service has been asked. */
    readonly checks: number;
    readonly told?: BankWord | undefined;
    /** When the service was asked first. */
    readonly checkedFrom?: number;
  };
};

export const initialState: State = {type: 'LOADING', data: {checks: 0}};
