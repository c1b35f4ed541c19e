import type {Effects, Env} from '@lmco/core-runtime';
import {makeDispatchEffect} from '@lmco/core-runtime';
import {getLastShipAddressFromEnv} from '@lmco/smodule-chosen-store';
import type {NavigationRequest} from '@lmco/smodule-navigation';
import {hasMainPages, makeNavigateEffect, makeResetEffect, storeScreenName} from '@lmco/smodule-navigation';
import {instanceModuleId, makeHandleStartupMsg} from '@lmco/smodule-startup';

type LinkEnv = Pick<Env, 'state' | 'navigationRootState'>;

/** Opens a page of offers to which a link leads. One that opened the app finds the main page under it. */
export const makeOpenPageEffect = (env: LinkEnv, request: NavigationRequest): Effects => {
  // Offers are those of a place: the start asks for the address first.
  if (!getLastShipAddressFromEnv(env)) return makeDispatchEffect(makeHandleStartupMsg(), instanceModuleId);
  const {name, key, params} = request;
  return hasMainPages(env.navigationRootState)
    ? makeNavigateEffect(request)
    : makeResetEffect({
        index: 1,
        routes: [{name: storeScreenName}, {name, key, params} as never],
      });
};
