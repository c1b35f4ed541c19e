import type {FunctionComponent} from 'react';

export type BankPageProps = {
  readonly source: {readonly uri: string; readonly headers?: Readonly<Record<string, string>> | undefined};
  /** Receives each URL that the page opens. In a browser, only the last one. */
  readonly onUrlChange: (url: string) => void;
  /** Nothing of the page could be loaded. */
  readonly onFailure: () => void;
  /**
   * Requests another page if this one may be stale. The customer asks for it: in a browser at any time, on a
   * phone after some minutes in another app.
   */
  readonly onRefresh?: (() => void) | undefined;
  /** Leaves the page. If the customer may have finished there, the server is asked for the result. */
  readonly onBack: () => void;
  /** Only the URL at the end of the page contains the result, so it can't open in the phone's browser. */
  readonly isOnlyInApp?: boolean;
  /**
   * Browsers block new tabs if something was requested since the press. Then the page may replace the app, because the
   * next start of the app continues what the customer has begun.
   */
  readonly mayReplaceApp?: boolean;
};

export type BankPageView = FunctionComponent<BankPageProps>;
