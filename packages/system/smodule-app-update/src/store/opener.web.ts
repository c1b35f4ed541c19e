import type {Opener} from './opener.types';

/** A page can't tell whether the phone has the store's app, so it leads to the store's site. */
export const opener: Opener = {
  canOpenURL: async url => url.startsWith('https:'),
  openURL: async url => window.open(url, '_blank', 'noopener'),
};
