import type {LoginNotes} from '@lmco/fmodule-authorization';

/** The notes are what the app must still know when the customer comes back from the bank. */
export type Visit = {readonly redirectUrl: string; readonly nonce: string; readonly notes: LoginNotes};

/** What must outlive the page in a browser, where the bank's page takes its place. */
export type Kept = {readonly state: string; readonly visit: Visit};

export type BankPage = {
  /** The address at which the bank can reach the app. */
  readonly getReturnUrl: (redirectUrl: string) => string;
  /** Ends when the customer is in the app again, with the address by which they came if it is told here. */
  readonly open: (address: string, redirectUrl: string) => Promise<string | undefined>;
  /** Calls back with each address by which the app is opened. */
  readonly watchAddresses: (onAddress: (url: string) => void) => {readonly remove: () => void};
  readonly keep: (part: Partial<Kept>) => void;
  /** The visit from which the customer came back to a page that began anew, until somebody watches addresses. */
  readonly getReturned: () => Kept | undefined;
};
