import type {StatusBarColor} from './state';
import {statusBarColorPossibleColors} from './state';

export const tryParseUrl = (url: string): URL | undefined => {
  try {
    return new URL(url);
  } catch {
    return undefined;
  }
};

export const sanitizeStatusBarColor = (color: string | undefined): StatusBarColor | undefined =>
  statusBarColorPossibleColors.find(possible => possible === color);

/** Whether the URL has one of the allowed hosts. Only these pages receive the customer's token. */
export const isAllowedLandingUrl = (url: string, allowedHosts: readonly string[]): boolean => {
  const host = tryParseUrl(url)?.host;
  return Boolean(host) && [host, host?.replace(/^www\./, '')].some(each => allowedHosts.includes(each!));
};

const getPath = ({pathname}: URL): string => pathname.replace(/\/$/, '');

/** Whether a link leaves the landing page. Pages below its path belong to it. */
export const isExternalUrl = (landingUrl: string, link: string): boolean => {
  const [page, target] = [tryParseUrl(landingUrl), tryParseUrl(link)];
  if (!page || !target) return true;
  if (page.hostname !== target.hostname || page.protocol !== target.protocol) return true;
  const [start, path] = [getPath(page), getPath(target)];
  return path !== start && !path.startsWith(`${start}/`);
};
