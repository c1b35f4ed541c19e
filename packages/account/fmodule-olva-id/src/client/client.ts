import {Config} from '@lmco/core-config';
import type {NativePackage, OlvaIdRequest, OlvaIdReturn, SavingsModule} from '@lmco/core-device';
import {randomUuid} from '@lmco/core-runtime';
import {stringifyParams} from '@lmco/core-utils';
import {mayOpenPage} from '@lmco/smodule-browser';
import {Linking} from 'react-native';
import {bankPage} from './bank-page';
import {getQueryParams} from './query';
import {INTERNAL_ERROR} from './returns';

type AppState = {
  /** The bank's page on which customers sign in. */
  url: string;
  /** Known to the bank's page and to this app alone: by it a return is told from a planted link. It serves once. */
  state: string;
  subscriber?: {readonly remove: () => void};
};

export const appState: AppState = {url: '', state: bankPage.getReturned()?.state ?? ''};

/** Nothing for an address that has nothing to do with a sign-in: any link may open the app meanwhile. */
const readReturn = (url: string): OlvaIdReturn | undefined => {
  const {code, state = '', error_code: errorCode} = getQueryParams(url);
  if (code === undefined && errorCode === undefined) return undefined;
  const isAsked = state !== '' && state === appState.state;
  if (isAsked) appState.state = '';
  return isAsked && code
    ? {isSuccess: true, url, authCode: code}
    : {isSuccess: false, url, errorCode, errorDescription: errorCode || INTERNAL_ERROR};
};

const withQuery = (address: string, params: Parameters<typeof stringifyParams>[0]): string =>
  `${address}${address.includes('?') ? '&' : '?'}${stringifyParams(params)}`;

/** The listener hears of a return from wherever the system tells of it first. */
let hear: (url: string) => void = () => {};

const login = async ({redirectUrl, nonce}: OlvaIdRequest): Promise<void> => {
  if (!appState.url) throw new Error('The configuration names no page for the sign-in at the bank');
  const state = randomUuid();
  appState.state = state;
  bankPage.keep({state});
  const address = withQuery(appState.url, {
    response_type: 'code',
    client_id: Config.CLIENT_ID,
    redirect_uri: bankPage.getReturnUrl(redirectUrl),
    state,
    nonce,
  });
  const url = await bankPage.open(address, redirectUrl);
  if (url) hear(url);
};

/** Signs in by the bank's page in a browser, where the build has no kit of the bank's own. */
const client: SavingsModule = {
  init: async () => {},
  setUrl: url => {
    appState.url = url;
  },
  getVerifyParams: async () => ({nonce: randomUuid()}),
  loginWithSavingsID: login,
  loginWithSavingsIDToWebView: login,
  addListener: listener => {
    appState.subscriber?.remove();
    hear = url => {
      const result = readReturn(url);
      if (result) listener(result);
    };
    const subscriber = bankPage.watchAddresses(hear);
    appState.subscriber = subscriber;
    return () => {
      subscriber.remove();
      if (appState.subscriber !== subscriber) return;
      appState.subscriber = undefined;
      hear = () => {};
    };
  },
  addSIDEventListener: () => ({remove: () => {}}),
  // The bank's page knows nothing of partners: there the customer signs in themselves.
  goToPartnerSSO: async ({partnerWebLink}) => {
    if (mayOpenPage(partnerWebLink)) await Linking.openURL(partnerWebLink);
  },
  // There is no token of its own to keep.
  checkAppTokenForValid: async () => '',
  updateAppToken: async () => {},
  logout: async () => {},
  isLoginWithSIDWebviewAvailable: () => true,
};

export const getSavingsModule = (_: unknown, version: string): NativePackage<SavingsModule> => ({
  version,
  module: client,
});
