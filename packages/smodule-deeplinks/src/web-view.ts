import {getWebviewWhiteList} from '@lmco/core-config';
import {getDefaultScheme} from '@lmco/core-device';
import {none} from '@lmco/core-runtime';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import type {DEEPLINK_EVENT_TYPE, EventHandler} from '@lmco/smodule-root';

const KIND = 'web_view';
const OTHER_SCHEMES = ['vendara', 'lxmd', 'lumeco', 'marlivo'];

/** The page that a link asks for: the browser gets it just as it was read here, so both mean the same host. */
const readPage = (link: string): URL | undefined => {
  const prefix = [getDefaultScheme(), ...OTHER_SCHEMES].map(s => `${s}://`).find(s => link.startsWith(s));
  const rest = prefix && link.slice(prefix.length);
  if (!rest?.startsWith(KIND)) return undefined;
  try {
    return new URL(new URL(rest, 'https://link').searchParams.get('url') ?? '');
  } catch {
    return undefined;
  }
};

const isAllowed = ({protocol, host}: URL): boolean =>
  /^https?:$/.test(protocol) && (getWebviewWhiteList() ?? []).includes(host);

/** Opens pages of the hosts that the configuration allows. */
export const webViewHandler: EventHandler<typeof DEEPLINK_EVENT_TYPE> = {
  wakeUp: (_env, {data: {deeplink}}) => {
    const page = deeplink.pathFragments[0] === KIND ? readPage(deeplink.deeplink) : undefined;
    return page && isAllowed(page) ? makeOpenUrlInAppBrowserEffect({url: page.href}) : none();
  },
};
