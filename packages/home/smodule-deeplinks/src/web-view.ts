import {getDefaultScheme} from '@lmco/core-device';
import {none} from '@lmco/core-runtime';
import {getWebviewWhiteList} from '@lmco/smodule-app-config';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import type {LinkHandler} from '@lmco/smodule-root';
import {WEB_VIEW_KIND} from './kinds';

const OTHER_SCHEMES = ['vendara', 'lxmd', 'lumeco', 'marlivo'];

/**
 * Returns the page that a link contains. The browser gets this parsed address, so that it opens exactly the
 * host that was checked.
 */
const parsePageUrl = (link: string): URL | undefined => {
  const prefix = [getDefaultScheme(), ...OTHER_SCHEMES].map(s => `${s}://`).find(s => link.startsWith(s));
  const rest = prefix && link.slice(prefix.length);
  if (!rest?.startsWith(WEB_VIEW_KIND)) return undefined;
  try {
    return new URL(new URL(rest, 'https://link').searchParams.get('url') ?? '');
  } catch {
    return undefined;
  }
};

const isAllowed = ({protocol, host}: URL): boolean =>
  /^https?:$/.test(protocol) && (getWebviewWhiteList() ?? []).includes(host);

/** Opens pages of the hosts that the configuration allows. */
export const webViewHandler: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) => {
    const page = deeplink.pathFragments[0] === WEB_VIEW_KIND ? parsePageUrl(deeplink.deeplink) : undefined;
    return page && isAllowed(page) ? makeOpenUrlInAppBrowserEffect({url: page.href}) : none();
  },
};
