import {getDefaultScheme} from '@lmco/core-device';
import type {Env} from '@lmco/core-runtime';
import {parseUrl} from '@lmco/core-utils';
import {LINK_KINDS} from './kinds';
import {parseDeepLink} from './parse';

/** Whether the address is a page of the site whose links open the app. */
const isSiteLink = (url: string, env: Env): boolean => {
  const {protocol, host} = parseUrl(url);
  return /^https?:$/.test(protocol) && host !== '' && host === parseUrl(env.config.LINK_HOST).host;
};

/** Whether only the service knows where a link leads: a short address, or a page under a name of its own. */
export const needToResolveUrl = (url: string, env: Env): boolean => {
  const [, kind = ''] = parseUrl(url).pathname.split('/');
  return isSiteLink(url, env) && kind !== '' && !LINK_KINDS.has(kind);
};

/** The app link with the path of a site link; any other link as it is. */
export const toAppLink = (url: string, env: Env): string =>
  isSiteLink(url, env)
    ? parseUrl(url).href.replace(/^https?:\/\/[^/?#]*\/?([^#]*).*$/is, `${getDefaultScheme()}://$1`)
    : url;

/** Whether a link leads to a place of the app, as far as that can be known without the service. */
export const isAppPlace = (url: string, env: Env): boolean =>
  needToResolveUrl(url, env) || LINK_KINDS.has(parseDeepLink(toAppLink(url, env))?.pathFragments[0] ?? '');
