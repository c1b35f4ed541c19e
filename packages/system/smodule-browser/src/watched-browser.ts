import type {BrowserStatus} from './effects';
import type {InAppBrowser} from './in-app-browser.types';

type Listener = (status: BrowserStatus) => void;

/** Returns the same browser, with functions that tell when it opens and closes. */
export const watchBrowser = (browser: InAppBrowser) => {
  const listeners = new Set<Listener>();
  let openPages = 0;
  const change = (by: 1 | -1): void => {
    openPages += by;
    const status = openPages > 0 ? 'open' : 'closed';
    for (const listener of [...listeners]) listener({status});
  };
  return {
    isOpen: () => openPages > 0,
    subscribe: (listener: Listener): (() => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    browser: {
      ...browser,
      open: async (url, options) => {
        change(1);
        try {
          await browser.open(url, options);
        } finally {
          change(-1);
        }
      },
    } satisfies InAppBrowser as InAppBrowser,
  };
};
