import type {BuildConfig} from '@lmco/core-config';
import type {AppSystemInfo} from '@lmco/core-device';
import type {OwnHosts} from './own-hosts';
import {isOwnUrl} from './own-hosts';
import type {HttpHeaders} from './types';

export const EUserDataHeaderKeys = {
  BACKEND_USER_UUID: 'BackendUserUUID',
  USER_UUID: 'user-uuid',
  ANONYMOUS_ID: 'AnonymousId',
  SCREEN_NAME: 'ScreenName',
  API_VERSION: 'Api-version',
  SHOW_ADS: 'show-ads',
  NATIVE_VERSION: 'Client-NativeVer',
  BUILD_TYPE: 'Client-BuildType',
} as const;

type Client = {
  readonly numericVersion: string;
  readonly appSystemInfo: Pick<AppSystemInfo, 'userAgent' | 'bundleId'>;
  readonly config: Pick<BuildConfig, 'CLIENT_ID' | 'CLIENT_TOKEN'>;
};

export const clientHeaders = ({numericVersion, appSystemInfo, config}: Client) => ({
  'Client-Id': config.CLIENT_ID,
  'Client-Token': config.CLIENT_TOKEN,
  'Client-Ver': numericVersion,
  'User-Agent': appSystemInfo.userAgent,
  'Client-BundleId': appSystemInfo.bundleId,
});

const JSON_BODY = {'Content-Type': 'application/json'};

export const prepareDefaultHeaders = (client: Client): HttpHeaders => ({
  ...clientHeaders(client),
  ...JSON_BODY,
  'Cache-Control': 'no-store',
});

export const authorization = (accessToken: string): string => `Token token=${accessToken}`;

/** Merges headers. A later header replaces an earlier one of the same name, in upper or lower case. */
export const mergeHeaders = (...sources: readonly (HttpHeaders | undefined)[]): HttpHeaders => {
  const merged = new Map<string, readonly [string, string]>();
  for (const source of sources)
    for (const entry of Object.entries(source ?? {})) merged.set(entry[0].toLowerCase(), entry);
  return Object.fromEntries(merged.values());
};

type Sender = Client & {readonly config: OwnHosts; readonly accessToken?: string | null};

/**
 * Returns all headers of a request. Foreign hosts, such as the map service, get only the request's own
 * headers, without data of the customer or the build.
 */
export const makeRequestHeaders = (
  request: {readonly body?: string; readonly headers?: HttpHeaders; readonly ignoreAuth?: boolean},
  url: string,
  env: Sender,
  globalHeaders: HttpHeaders,
): HttpHeaders =>
  isOwnUrl(url, env.config)
    ? mergeHeaders(
        prepareDefaultHeaders(env),
        env.accessToken && !request.ignoreAuth ? {Authorization: authorization(env.accessToken)} : undefined,
        globalHeaders,
        request.headers,
      )
    : mergeHeaders(request.body === undefined ? undefined : JSON_BODY, request.headers);

/** Removes private headers from a complete set if the URL is on a foreign host. */
export const withoutPrivateHeaders = (
  url: string,
  headers: HttpHeaders,
  config: OwnHosts,
  globalHeaders: HttpHeaders,
): HttpHeaders => {
  if (isOwnUrl(url, config)) return headers;
  const isPrivate = new Set(
    ['Authorization', 'Client-Id', 'Client-Token', ...Object.keys(globalHeaders)].map(name =>
      name.toLowerCase(),
    ),
  );
  return Object.fromEntries(Object.entries(headers).filter(([name]) => !isPrivate.has(name.toLowerCase())));
};
