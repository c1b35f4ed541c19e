import {FinalConfig} from '@lmco/core-config';
import type {Env} from '@lmco/core-runtime';
import {stringifyParams} from '@lmco/core-utils';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {ChatFlags} from '../ids';
import type {ChatSession} from './server';
import type {WebSource} from './state';

const URL_PARTS_PATTERN = /^([^?#]*)(?:\?([^#]*))?(#.*)?$/s;

/** Adds parameters to a URL. Existing ones stay as they are written. */
const withParams = (url: string, params: Readonly<Record<string, string>>): string => {
  const [, page = '', query = '', hash = ''] = URL_PARTS_PATTERN.exec(url) ?? [];
  const kept = query.split('&').filter(piece => piece && !Object.hasOwn(params, piece.replace(/=.*$/s, '')));
  return `${page}?${[...kept, stringifyParams(params)].join('&')}${hash}`;
};

type SourceEnv = Pick<Env<ChatFlags | undefined>, 'flags' | 'state' | 'appSystemInfo'>;

/** Returns the URL and headers with which the web view opens the chat. */
export const prepareWebSource = (env: SourceEnv, {url, authToken}: ChatSession): WebSource => {
  const {scenario, shipmentNumber} = env.flags ?? {};
  const uri = scenario && shipmentNumber ? withParams(url, {shipment_number: shipmentNumber, scenario}) : url;
  if (!authToken) return {uri};
  const {appVersion, bundleId} = env.appSystemInfo;
  return {
    uri,
    headers: {
      'X-AUTH-CHAT-TOKEN': authToken,
      'Client-Id': FinalConfig.get().CLIENT_ID,
      'Client-Version': appVersion,
      'Client-BundleId': bundleId,
      'Anonymous-Id': publicAnalyticsApi.getAnonymousId(env),
    },
  };
};
