import type {BuildConfig} from '@lmco/core-config';
import {parseUrl} from '@lmco/core-utils';

const OWN_HOSTS = [
  'API_BASE',
  'API_GATEWAY',
  'AB_TEST_API',
  'LINK_HOST',
  'ANALYTICS_URL',
  'ANALYTICS_CONFIG_URL',
] as const satisfies readonly (keyof BuildConfig)[];

export type OwnHosts = Pick<BuildConfig, (typeof OWN_HOSTS)[number]>;

const parseOrigin = (url: string) => {
  const {protocol, host} = parseUrl(/^https?:/i.test(url.trim()) ? url : `https://${url}`);
  return {isEncrypted: protocol === 'https:', host: host.replace(/^www\./, '')};
};

/**
 * Whether a request may carry data that only our own server may see. Complete host names are compared,
 * because a foreign host may contain the name of ours. Plain HTTP isn't trusted for a host that we reach by
 * HTTPS.
 */
export const isOwnUrl = (url: string, config: OwnHosts): boolean => {
  const target = parseOrigin(url);
  return OWN_HOSTS.some(key => {
    if (!config[key]) return false;
    const own = parseOrigin(config[key]);
    return own.host === target.host && (target.isEncrypted || !own.isEncrypted);
  });
};
