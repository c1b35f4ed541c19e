import * as z from '@lmco/core-schema';
import {NETWORK_ERROR_MESSAGE} from '@lmco/smodule-http';
import type {BankPage, StoredVisit} from './bank-page.types';

/** Key in sessionStorage, which only this tab can read and which is deleted when the tab closes. */
const KEY = '@lumeco/olvaId';

const flag = z.optional(z.boolean());
const Stored = z.object({
  /** Path of the screen that the customer left. */
  from: z.string().check(z.regex(/^\/(?![/\\])/)),
  state: z.string(),
  visit: z.object({
    redirectUrl: z.string(),
    nonce: z.string(),
    notes: z.object({
      source: z.optional(z.string()),
      utmSource: z.optional(z.string()),
      isForPrime: flag,
      isB2b: flag,
      promoTermsAccepted: flag,
      dataShareAccepted: flag,
    }),
  }),
});

const takeStored = () => {
  try {
    const text = sessionStorage.getItem(KEY);
    sessionStorage.removeItem(KEY);
    return z.readJSON(Stored, text);
  } catch {
    return undefined;
  }
};

/** Must run before any other code can read the URL, because the code in it gives access to the account. */
const readReturn = (): (StoredVisit & {readonly url: string}) | undefined => {
  const {pathname, href} = window.location;
  if (!pathname.startsWith('/oauth/')) return undefined;
  const stored = takeStored();
  window.history.replaceState(null, '', stored?.from ?? '/');
  return stored && {...stored, url: href};
};

let returned = readReturn();
let kept: Partial<StoredVisit> = {};

export const bankPage: BankPage = {
  getReturnUrl: redirectUrl => redirectUrl.replace(/^[^:]+:\/\//, `${window.location.origin}/`),

  open: address =>
    new Promise((resolve, reject) => {
      // Without a connection, the browser would replace the app with its own error page.
      if (!navigator.onLine) {
        reject(new Error(NETWORK_ERROR_MESSAGE));
        return;
      }
      window.location.assign(address);
      // The browser's "back" button can restore this page in its previous state.
      const comeBack = ({persisted}: PageTransitionEvent) => {
        if (!persisted) return;
        window.removeEventListener('pageshow', comeBack);
        resolve(undefined);
      };
      window.addEventListener('pageshow', comeBack);
    }),

  watchAddresses: onAddress => {
    const {url} = returned ?? {};
    returned = undefined;
    let isWatched = true;
    if (url) queueMicrotask(() => isWatched && onAddress(url));
    return {
      remove: () => {
        isWatched = false;
      },
    };
  },

  store: part => {
    kept = {...kept, ...part};
    const {pathname, search} = window.location;
    const from = kept.visit?.notes.returnTo ?? pathname + search;
    sessionStorage.setItem(KEY, JSON.stringify({...kept, from}));
  },

  getReturned: () => returned,
};
