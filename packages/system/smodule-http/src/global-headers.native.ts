import {provideEnv} from '@lmco/core-runtime';
import type {GetImageHeaders, InitGlobalHeaders} from './global-headers.types';
import type {OwnHosts} from './own-hosts';
import {isOwnUrl} from './own-hosts';

const USER_AGENT = 'User-Agent';

let ownHosts: OwnHosts | undefined;

const userAgentFor = (url: string): string | undefined =>
  ownHosts && isOwnUrl(url, ownHosts)
    ? provideEnv('global-headers', undefined).appSystemInfo.userAgent
    : undefined;

const urlOf = (input: RequestInfo | URL): string =>
  typeof input === 'string' ? input : 'url' in input ? input.url : String(input);

export const initGlobalHeaders: InitGlobalHeaders = config => {
  const isInstalled = ownHosts !== undefined;
  ownHosts = config;
  if (isInstalled) return;
  const plainFetch = globalThis.fetch;
  globalThis.fetch = (input, options) => {
    const userAgent = userAgentFor(urlOf(input));
    if (userAgent === undefined) return plainFetch(input, options);
    const headers = new Headers(options?.headers);
    const own = typeof input === 'object' && 'headers' in input ? input.headers : undefined;
    if (headers.has(USER_AGENT) || own?.has(USER_AGENT)) return plainFetch(input, options);
    if (own) {
      own.append(USER_AGENT, userAgent);
      return plainFetch(input, options);
    }
    headers.append(USER_AGENT, userAgent);
    return plainFetch(input, {...options, headers});
  };
};

export const getImageHeaders: GetImageHeaders = uri => {
  const userAgent = userAgentFor(uri);
  return userAgent === undefined ? undefined : {[USER_AGENT]: userAgent};
};
