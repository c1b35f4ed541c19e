import {parseUrl} from '@lmco/core-utils';

export const PORTAL_URL = 'https://www.gosuslugi.ru/';

/**
 * Whether the URL belongs to the portal. The customer signs in there, so no other page may open in its place.
 */
export const isPortalUrl = (url: string): boolean => {
  const {protocol, host} = parseUrl(url);
  return protocol === 'https:' && /(^|\.)gosuslugi\.ru$/.test(host);
};
