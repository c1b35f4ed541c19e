import type {FunctionComponent} from 'react';

export type BankPageProps = {
  readonly source: {readonly uri: string; readonly headers?: Readonly<Record<string, string>> | undefined};
  /** Hears of every address to which the page goes. In a browser, only of its last one. */
  readonly onAddress: (url: string) => void;
  /** Nothing of the page came. */
  readonly onFailure: () => void;
  /**
   * Gets another page, where the former one may be of no use any more. The customer asks for it: in a browser at any time,
   * on a phone after some minutes away.
   */
  readonly onAgain?: (() => void) | undefined;
};

export type BankPageView = FunctionComponent<BankPageProps>;
