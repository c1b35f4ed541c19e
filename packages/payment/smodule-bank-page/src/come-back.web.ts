import {notifyBankReturn, RETURN_PATH} from './returns.web';

/**
 * How long to wait for another tab of the app. If one is waiting for the bank, it answers at once, but a busy
 * phone needs a moment.
 */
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
    notifyBankReturn(pathname + search, () => {
      // The app has started in this tab, and its work would be lost if the tab closed.
      if (hasBegun) return;
      clearTimeout(timer);
      window.close();
    });
    // No screen has this URL.
    if (pathname.startsWith(RETURN_PATH)) window.history.replaceState(null, '', '/');
  });

/**
 * If a bank's page has ended in this tab, notifies the tab that waits for it, and closes. If that tab is
 * gone, the app starts here and finds what is left to do.
 */
export const bankReturnHandled: Promise<void> | undefined = isReturn ? comeBack() : undefined;
