import type {Effects, Env} from '@lmco/core-runtime';
import {instanceModuleId as http, makeHttpEffect, prepareDefaultHeaders} from '@lmco/smodule-http';

/**
 * Tells the advertiser that an advertisement was seen or pressed; nobody waits for an answer. Paths lead to our own ads
 * service. Other hosts learn nothing from headers, and before a request that has some a browser would ask for leave, which
 * counters don't give.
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
