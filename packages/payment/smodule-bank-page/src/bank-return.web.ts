import {type LeftPage, notifyBankReturn, RETURN_PATH, takeLeftPage} from './returns.web';

/**
 * How long to wait for another tab of the app. If one is waiting for the bank, it answers at once, but a busy
 * phone needs a moment.
 */
const TAB_RESPONSE_MS = 1000;

const {pathname, search} = window.location;
/** Whether the customer returns from a bank's page, and not from the bank's app. */
const isFromBankPage = pathname.startsWith(RETURN_PATH);
const isReturnFromBank = isFromBankPage || /^\/(olvapay|ovntpay)\/?$/.test(pathname);

const leftPage = isFromBankPage ? takeLeftPage() : null;
const isOrderPayment =
  isFromBankPage &&
  (!leftPage || leftPage.address.startsWith('/checkout')) &&
  !new URLSearchParams(search).has('payment_tool_id');

/**
 * Whether the app has started because a bank's page reports the payment of an order. Only the server knows if that is
 * true.
 */
export const hasPaidAtBank: boolean = isOrderPayment && pathname.endsWith('/success');

/**
 * The customer returns to the page where they pressed the button. Only after paying for an order, the app starts on the
 * main screen, and continues by itself.
 */
const findNextPage = (): LeftPage => {
  if (!leftPage || hasPaidAtBank) return {address: '/'};
  if (!isOrderPayment) return leftPage;
  const url = new URL(leftPage.address, window.location.origin);
  url.searchParams.set('bank', 'refused');
  return {address: url.pathname + url.search};
};

const notifyWaitingTab = (): Promise<void> =>
  new Promise(resolve => {
    let hasAppStarted = false;
    const timer = setTimeout(() => {
      hasAppStarted = true;
      resolve();
    }, TAB_RESPONSE_MS);
    notifyBankReturn(pathname + search, () => {
      // The app has started in this tab, and its work would be lost if the tab closed.
      if (hasAppStarted) return;
      clearTimeout(timer);
      window.close();
    });
    if (!isFromBankPage) return;
    // No screen has the current URL.
    const {state, address} = findNextPage();
    window.history.replaceState(state, '', address);
  });

/**
 * If a bank's page has ended in this tab, notifies the tab that waits for it, and closes. If that tab is
 * gone, the app starts here and finds what is left to do.
 */
export const bankReturnHandled: Promise<void> | undefined = isReturnFromBank ? notifyWaitingTab() : undefined;
