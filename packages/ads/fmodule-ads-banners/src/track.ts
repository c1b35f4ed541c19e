import type {Effects, Env} from '@lmco/core-runtime';
import {instanceModuleId as http, makeHttpEffect, prepareDefaultHeaders} from '@lmco/smodule-http';

/**
 * Tells the advertiser that an ad was seen or pressed. The response is ignored. Paths lead to our own ads
 * server. Other hosts get no headers: they must not learn the customer's token, and browsers would send a
 * preflight request, which ad counters don't answer.
 */
export const makeVendoTrackEffect = (entries: readonly string[], env: Env): Effects => {
  const {API_BASE} = env.config;
  const headers = {
    ...(env.accessToken ? {Authorization: `Token token=${env.accessToken}`} : undefined),
    ...prepareDefaultHeaders(env),
    ...env.state.get(http)?.headers,
  };
  return entries.map(entry => {
    const url = entry.startsWith('http') ? entry : `${API_BASE}/vendo/${entry}`;
    return makeHttpEffect(url.startsWith(`${API_BASE}/`) ? {url, headers} : {url});
  });
};
