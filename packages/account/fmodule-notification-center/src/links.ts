import {parseUrl} from '@lmco/core-utils';

/** A page of the web; all else is a place in the app. */
export const isExternalLink = (link: string): boolean =>
  ['http:', 'https:'].includes(parseUrl(link).protocol);
