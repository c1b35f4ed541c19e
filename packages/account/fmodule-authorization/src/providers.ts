import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';

/** What the other ways to sign in must know of these screens. */
export type LoginNotes = {
  /** From where the customer was sent there. */
  readonly source?: string;
  /** The advertisement that brought the customer. */
  readonly utmSource?: string;
  /** The page of the app for which the customer came: in a browser it opens when the bank sends them back. */
  readonly returnTo?: string;
  readonly isForPrime?: boolean;
  readonly isB2b?: boolean;
  readonly promoTermsAccepted?: boolean;
  readonly dataShareAccepted?: boolean;
};

/** The ways to sign in that lead over somebody else. */
export type LoginProviders = {
  /** Brings their code, which says what they can do here. */
  readonly load: () => Promise<unknown>;
  readonly spawn: () => Effects;
  readonly dispose: () => Effects;
  readonly loginByOlvaId: (notes: LoginNotes) => Effects;
  readonly loginByAppleId: (notes: LoginNotes) => Effects;
};

/** Without them customers sign in by phone. */
export let loginProviders: LoginProviders = {
  load: async () => {},
  spawn: none,
  dispose: none,
  loginByOlvaId: none,
  loginByAppleId: none,
};

/** Their owner registers them while the app loads. */
export const regLoginProviders = (providers: LoginProviders): void => {
  loginProviders = providers;
};
