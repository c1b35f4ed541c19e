import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';

/** Data that the sign-in screens pass to other sign-in providers. */
export type LoginNotes = {
  /** The screen or feature that opened the sign-in. */
  readonly source?: string;
  /** The ad that brought the customer. */
  readonly utmSource?: string;
  /** Path of the screen to open when the bank sends the customer back. Only used in a browser. */
  readonly returnTo?: string;
  readonly isForPrime?: boolean;
  readonly isB2b?: boolean;
  readonly promoTermsAccepted?: boolean;
  readonly dataShareAccepted?: boolean;
};

/** Other sign-in providers: the bank and Apple. */
export type LoginProviders = {
  /** Loads their code, which finds out which of them are available. */
  readonly load: () => Promise<unknown>;
  readonly spawn: () => Effects;
  readonly dispose: () => Effects;
  readonly loginByOlvaId: (notes: LoginNotes) => Effects;
  readonly loginByAppleId: (notes: LoginNotes) => Effects;
};

/** Does nothing by default, so that customers can only sign in by phone. */
export let loginProviders: LoginProviders = {
  load: async () => {},
  spawn: none,
  dispose: none,
  loginByOlvaId: none,
  loginByAppleId: none,
};

/** Called by fmodule-olva-id while the app loads. */
export const regLoginProviders = (providers: LoginProviders): void => {
  loginProviders = providers;
};
