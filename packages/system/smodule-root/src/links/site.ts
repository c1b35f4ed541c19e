import {getDefaultScheme} from '@lmco/core-device';
import type {Env} from '@lmco/core-runtime';
import {parseUrl} from '@lmco/core-utils';
import {LINK_KINDS} from './kinds';
import {parseDeepLink} from './parse';

/** Whether the URL is a page of the website whose links open the app. */
const isSiteLink = (url: string, env: Env): boolean => {
  const {protocol, host} = parseUrl(url);
  return /^https?:$/.test(protocol) && host !== '' && host === parseUrl(env.config.LINK_HOST).host;
};

/**
 * Whether only the server knows where a link leads, because it is a short link or a page with a name of its
 * own.
 */
export const needToResolveUrl = (url: string, env: Env): boolean => {
  const [, kind = ''] = parseUrl(url).pathname.split('/');
  return isSiteLink(url, env) && kind !== '' && !LINK_KINDS.has(kind);
};

/** Converts a link to the website to an app link with the same path. Other links stay unchanged. */
export const toAppLink = (url: string, env: Env): string =>
  isSiteLink(url, env)
    ? parseUrl(url).href.replace(/^https?:\/\/[^/?#]*\/?([^#]*).*$/is, `${getDefaultScheme()}://$1`)
    : url;

/** Whether a link leads to a place in the app, as far as that can be known without the server. */
export const isAppPlace = (url: string, env: Env): boolean =>
  needToResolveUrl(url, env) || LINK_KINDS.has(parseDeepLink(toAppLink(url, env))?.pathFragments[0] ?? '');
