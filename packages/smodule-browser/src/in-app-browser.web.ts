import type {InAppBrowser} from './in-app-browser.types';

/** Inside a browser there is no other one: pages open in tabs of their own. */
export const inAppBrowser: InAppBrowser = {
  isAvailable: () => Promise.resolve(false),
  open: () => Promise.reject(new Error('No browser inside the app')),
  close: () => {},
  openAuth: () => Promise.resolve({type: 'cancel'}),
  closeAuth: () => {},
};
