import {none} from '@lmco/core-runtime';
import {getLastShipAddressFromEnv} from '@lmco/smodule-chosen-store';
import {
  BUSINESS_LUNCH_ENABLED,
  IS_CART_SERVICE_ENABLED,
  publicFeatureFlagsApi,
} from '@lmco/smodule-feature-flags';
import {makeOpenAbovePagesEffect} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';
import {makeAskForAddressEffect} from '@lmco/smodule-startup';
import {COMBO_LINK, COMBO_LIST_SCREEN} from './ids';
import {getBaseRoutes} from './shared/order';

const LINK_PARAMS = {flags: {source: 'push_notification'}};

export const handleDeeplinks: LinkHandler = {
  wakeUp: (env, {data: {deeplink}}) => {
    if (deeplink.pathFragments[0] !== COMBO_LINK) return none();
    const [{enabled}, trackFlag] = publicFeatureFlagsApi.getFeatureState(BUSINESS_LUNCH_ENABLED);
    if (!enabled) return trackFlag;
    if (!getLastShipAddressFromEnv(env)) return [makeAskForAddressEffect(env), trackFlag];
    const [{enabled: canOrder}, trackCart] = publicFeatureFlagsApi.getFeatureState(IS_CART_SERVICE_ENABLED);
    // The older cart can't contain combos, but the same restaurants deliver with it.
    const page = canOrder
      ? ({name: COMBO_LIST_SCREEN, params: LINK_PARAMS} as const)
      : ({name: 'RESTAURANTS_LIST', params: {}} as const);
    const below = getBaseRoutes(env).filter(({name}) => name !== page.name);
    return [makeOpenAbovePagesEffect([...below, page], env), trackFlag, trackCart];
  },
};
