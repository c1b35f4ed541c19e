import {RETURN_PATH, tellReturn} from './returns.web';

/** The app's other tabs answer at once, if one of them is waiting; on a busy phone it takes them a moment. */
const ANSWER_MS = 1000;

const {pathname, search} = window.location;
const isReturn = pathname.startsWith(RETURN_PATH) || /^\/(olvapay|ovntpay)\/?$/.test(pathname);

const comeBack = (): Promise<void> =>
  new Promise(resolve => {
    let hasBegun = false;
    const timer = setTimeout(() => {
      hasBegun = true;
      resolve();
    }, ANSWER_MS);
    tellReturn(pathname + search, () => {
      // What the app does here by now would be lost with the tab.
      if (hasBegun) return;
      clearTimeout(timer);
      window.close();
    });
    // No other page has this address.
    if (pathname.startsWith(RETURN_PATH)) window.history.replaceState(null, '', '/');
  });

/**
 * A tab in which a bank's page has ended tells the one that waits for it, and closes. If that one is gone, the app begins
 * here, and finds what is still to be done.
 */
export const comingBack: Promise<void> | undefined = isReturn ? comeBack() : undefined;
