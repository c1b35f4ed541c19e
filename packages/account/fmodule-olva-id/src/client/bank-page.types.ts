import type {LoginNotes} from '@lmco/fmodule-authorization';

/** A visit to the bank's sign-in page. The notes are needed when the customer returns. */
export type BankVisit = {readonly redirectUrl: string; readonly nonce: string; readonly notes: LoginNotes};

/** Data that must be stored in a browser, because the bank's page replaces the app's page. */
export type StoredVisit = {readonly state: string; readonly visit: BankVisit};

export type BankPage = {
  /** Returns the URL to which the bank can redirect. */
  readonly getRedirectUrl: (redirectUrl: string) => string;
  /**
   * Opens the bank's page. Resolves when the customer is back in the app, with the URL of the redirect if it
   * is known here.
   */
  readonly open: (address: string, redirectUrl: string) => Promise<string | undefined>;
  /** Calls `onAddress` with each URL that opens the app. */
  readonly watchOpenedUrls: (onAddress: (url: string) => void) => {readonly remove: () => void};
  readonly store: (part: Partial<StoredVisit>) => void;
  /** Returns the stored visit after the app's page has reloaded, until `watchOpenedUrls` is called. */
  readonly getReturnedVisit: () => StoredVisit | undefined;
};
