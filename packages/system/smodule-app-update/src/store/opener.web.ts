import type {Opener} from './opener.types';

/** A web page can't find out whether the phone has the store's app, so it opens the store's website. */
export const opener: Opener = {
  canOpenURL: async url => url.startsWith('https:'),
  openURL: async url => window.open(url, '_blank', 'noopener'),
};
