import {FinalConfig} from '@lmco/core-config';
import type {StateProvider} from '@lmco/core-runtime';
import {parseUrl} from '@lmco/core-utils';
import {instanceModuleId, selectAccessToken} from '@lmco/smodule-auth';
import type {State, WebViewSource} from './state';

export const screenSelector = ({type, data}: State, provider: StateProvider) => {
  const auth = provider.getStateForId(instanceModuleId)?.get();
  return {
    type,
    /** Read again each time, because it may have been renewed. */
    token: auth ? selectAccessToken(auth) : null,
    webViewSource: data.webViewSource,
  };
};

/** Adds the token only to URLs of the app's own server. A bank's page must never receive it. */
export const withToken = (
  source: WebViewSource,
  token: string | null,
): WebViewSource & {readonly headers?: Readonly<Record<string, string>>} => {
  const [page, service] = [parseUrl(source.uri), parseUrl(FinalConfig.get().API_BASE)];
  const isOwn = page.protocol === service.protocol && page.host === service.host;
  return isOwn && token ? {...source, headers: {Authorization: `Token token=${token}`}} : source;
};
