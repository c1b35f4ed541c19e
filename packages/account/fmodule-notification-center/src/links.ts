import {parseUrl} from '@lmco/core-utils';

/** Whether the link opens a web page. All other links open a screen of the app. */
export const isExternalLink = (link: string): boolean =>
  ['http:', 'https:'].includes(parseUrl(link).protocol);
