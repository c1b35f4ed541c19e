import type {WatchBankReturns} from './returns.types';

/** The path to which a bank's page returns in a browser. */
export const RETURN_PATH = '/bank_return/';

/** Only pages of the app itself can use this channel. */
const CHANNEL_NAME = 'bank-return';

type TabMessage = {readonly path?: unknown; readonly isTaken?: boolean};

/** Older browsers don't support this. Then the app continues in the tab of the bank. */
const hasBroadcastChannel = typeof BroadcastChannel !== 'undefined';

export const watchBankReturns: WatchBankReturns = onReturn => {
  if (!hasBroadcastChannel) return () => {};
  const channel = new BroadcastChannel(CHANNEL_NAME);
  channel.onmessage = ({data}: MessageEvent<TabMessage>) => {
    const {path, isTaken} = data;
    if (!isTaken && typeof path === 'string' && onReturn(path)) channel.postMessage({path, isTaken: true});
  };
  return () => channel.close();
};

/** Notifies the other tabs of the app, and calls `onTaken` if one of them was waiting for this path. */
export const notifyBankReturn = (path: string, onTaken: () => void): void => {
  if (!hasBroadcastChannel) return;
  const channel = new BroadcastChannel(CHANNEL_NAME);
  channel.onmessage = ({data}: MessageEvent<TabMessage>) => {
    if (data.isTaken && data.path === path) onTaken();
  };
  channel.postMessage({path});
};

/** Key in sessionStorage, which only this tab can read and which is deleted when the tab closes. */
const LEFT_PAGE_KEY = 'bank-return/left-page';

export type LeftPage = {
  readonly address: string;
  /** For the browser's history. Contains the screens above the page, which a reload restores. */
  readonly state?: object;
};

/**
 * Opens the bank's page instead of the app, which starts again when the customer returns. Returns `false` if the app
 * couldn't continue after that.
 */
export const replaceAppWithBank = (url: string): boolean => {
  // Without a connection, the browser would show its own error page.
  if (!navigator.onLine) return false;
  try {
    const {pathname, search} = window.location;
    // The app starts again after the bank's page, so its history begins there.
    const state = {...window.history.state, position: 0, opener: undefined};
    const leftPage: LeftPage = {address: pathname + search, state};
    sessionStorage.setItem(LEFT_PAGE_KEY, JSON.stringify(leftPage));
  } catch {
    // If the browser stores nothing, the app would forget the customer and the payment.
    return false;
  }
  window.location.assign(url);
  return true;
};

/** Returns the page that the bank has replaced in this tab, but only once. */
export const takeLeftPage = (): LeftPage | null => {
  try {
    const page = sessionStorage.getItem(LEFT_PAGE_KEY);
    sessionStorage.removeItem(LEFT_PAGE_KEY);
    return page && JSON.parse(page);
  } catch {
    return null;
  }
};
