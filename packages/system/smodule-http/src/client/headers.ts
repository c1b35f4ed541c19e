import type {AppSystemInfo} from '@lmco/core-device';
import {prepareVersion} from '@lmco/core-device';
import {authorization, clientHeaders, EUserDataHeaderKeys} from '../headers';
import type {HttpHeaders} from '../types';

export const createHeaders = (client: {
  readonly appSystemInfo: Pick<AppSystemInfo, 'userAgent' | 'bundleId' | 'appVersion'>;
  readonly clientToken: string;
  readonly clientId: string;
  readonly stfHeader?: {readonly name: string; readonly value: string} | null;
}): HttpHeaders => ({
  ...clientHeaders({
    numericVersion: prepareVersion(client.appSystemInfo.appVersion),
    appSystemInfo: client.appSystemInfo,
    config: {CLIENT_ID: client.clientId, CLIENT_TOKEN: client.clientToken},
  }),
  ...(client.stfHeader ? {[client.stfHeader.name]: client.stfHeader.value} : undefined),
});

type RequestWithHeaders = {readonly headers: Headers};
export type BeforeRequest = (request: RequestWithHeaders) => void;
type Getter = () => string | null | undefined;

export const getInjectToken =
  (getToken: Getter): BeforeRequest =>
  ({headers}) => {
    const token = getToken();
    if (token) headers.set('Authorization', authorization(token));
  };

export const getInjectUserData =
  (getUserId: Getter, getAnonymousId: Getter): BeforeRequest =>
  ({headers}) => {
    const userId = getUserId() ?? '';
    headers.set(EUserDataHeaderKeys.ANONYMOUS_ID, getAnonymousId() ?? '');
    headers.set(EUserDataHeaderKeys.BACKEND_USER_UUID, userId);
    headers.set(EUserDataHeaderKeys.USER_UUID, userId);
  };

export const getInjectScreenName =
  (getScreenName: Getter): BeforeRequest =>
  ({headers}) =>
    headers.set(EUserDataHeaderKeys.SCREEN_NAME, getScreenName() ?? '');

export type UserData = {
  readonly getToken: Getter;
  readonly getUserId: Getter;
  readonly getAnonymousId: Getter;
  readonly getScreenName: Getter;
};

export const beforeRequestHooks = (data: UserData): readonly BeforeRequest[] => [
  getInjectToken(data.getToken),
  getInjectUserData(data.getUserId, data.getAnonymousId),
  getInjectScreenName(data.getScreenName),
];

export const initHooks = (data: UserData) => ({beforeRequest: beforeRequestHooks(data)});
