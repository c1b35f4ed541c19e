import type {InAppBrowser} from './in-app-browser.types';

/** Browsers let a page open a tab only just after a press. */
const canOpenTab = () => navigator.userActivation?.isActive ?? true;

/**
 * On the web, pages open in new tabs. A page replaces the app if it wasn't opened by a press, for example by
 * a link that opened the app, or if it leads back by itself. The browser's back button then leads to the app.
 */
export const inAppBrowser: InAppBrowser = {
  isAvailable: async returnsToApp => returnsToApp || !canOpenTab(),
  open: async url => window.location.assign(url),
  close: () => {},
  openAuth: () => Promise.resolve({type: 'cancel'}),
  closeAuth: () => {},
};
