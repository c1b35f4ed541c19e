import type {InAppBrowser} from './in-app-browser.types';

/** Browsers let a page open a tab only just after a press. */
const mayOpenTab = () => navigator.userActivation?.isActive ?? true;

/**
 * Inside a browser there is no other one: pages open in tabs of their own. One that nobody pressed for, as that of a
 * link which opened the app, or that leads back by itself, takes the app's place, and "back" leads to the app.
 */
export const inAppBrowser: InAppBrowser = {
  isAvailable: async leadsBack => leadsBack || !mayOpenTab(),
  open: async url => window.location.assign(url),
  close: () => {},
  openAuth: () => Promise.resolve({type: 'cancel'}),
  closeAuth: () => {},
};
