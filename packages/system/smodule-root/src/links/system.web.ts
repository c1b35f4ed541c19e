import {isScreenAddress} from '@lmco/smodule-navigation';
import type {SystemLinks} from './system.types';

/** In a browser the page's address is the link, wherever the page is served, unless it is that of a screen. */
export const systemLinks: SystemLinks = {
  getStartLink: async linkHost => {
    const {pathname, search} = window.location;
    const path = pathname + search;
    return path === '/' || isScreenAddress(path) ? null : new URL(path, linkHost).href;
  },
  watchLinks: () => () => {},
  isSiteElsewhere: false,
};
