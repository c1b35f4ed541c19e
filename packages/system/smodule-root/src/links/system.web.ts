import {isScreenAddress, watchLinkAddresses} from '@lmco/smodule-navigation';
import type {SystemLinks} from './system.types';

/** Query parameters of links that the app handles whichever screen opens. */
const HANDLED_PARAMS = ['promotionCode', 'promotionId', 'olvaIDRedirect'];

/** In a browser, the URL of the page is the link, on any host, unless it is the address of a screen. */
export const systemLinks: SystemLinks = {
  getStartLink: async linkHost => {
    const {pathname, search} = window.location;
    if (!isScreenAddress(pathname + search)) return new URL(pathname + search, linkHost).href;
    // The navigation opens the screen itself.
    const query = new URLSearchParams(search);
    return HANDLED_PARAMS.some(key => query.has(key)) ? new URL(search, linkHost).href : null;
  },
  getNewWindowLink: async () => null,
  watchLinks: (linkHost, onLink) => watchLinkAddresses(address => onLink(new URL(address, linkHost).href)),
  hasSeparateWebsite: false,
};
