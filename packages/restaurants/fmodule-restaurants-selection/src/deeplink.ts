import {makeDispatchEffect, none} from '@lmco/core-runtime';
import {getLastShipAddressFromEnv} from '@lmco/smodule-chosen-store';
import {hasMainPages, makeNavigateEffect, makeResetEffect, storeScreenName} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';
import {instanceModuleId, makeHandleStartupMsg} from '@lmco/smodule-startup';
import {RESTAURANTS_SELECTION_SCREEN, SELECTION_LINK} from './ids';

/** "restaurants_selection/<id>" */
export const handleDeeplinks: LinkHandler = {
  wakeUp: (env, {data: {deeplink}}) => {
    const [kind, id] = deeplink.pathFragments;
    if (kind !== SELECTION_LINK || !id) return none();
    // The start asks for the address first.
    if (!getLastShipAddressFromEnv(env)) return makeDispatchEffect(makeHandleStartupMsg(), instanceModuleId);
    const selection = {
      name: RESTAURANTS_SELECTION_SCREEN,
      params: {flags: {restaurantsSelection: {id}, isDeepLink: true}},
    } as const;
    return hasMainPages(env.navigationRootState)
      ? makeNavigateEffect(selection)
      : makeResetEffect({index: 1, routes: [{name: storeScreenName}, selection]});
  },
};
