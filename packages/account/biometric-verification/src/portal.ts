import {parseUrl} from '@lmco/core-utils';

export const PORTAL_URL = 'https://www.gosuslugi.ru/';

/** The customer signs in there: nothing else may take the page's place. */
export const isOfPortal = (url: string): boolean => {
  const {protocol, host} = parseUrl(url);
  return protocol === 'https:' && /(^|\.)gosuslugi\.ru$/.test(host);
};
