/*
 * A deeplink to the combos is turned into a reset of navigation, with the list on top of the base
 * routes, so the way back leads through those.
 */
import {none} from '@lmco/core-runtime';
import {BUSINESS_LUNCH_ENABLED, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeResetEffect} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';
import {COMBO_LINK, COMBO_LIST_SCREEN} from './ids';
import {getBaseRoutes} from './shared/order';

const FROM_LINK = {flags: {source: 'push_notification'}};

export const handleDeeplinks: LinkHandler = {
  wakeUp: (env, {data: {deeplink}}) => {
    if (deeplink.pathFragments[0] !== COMBO_LINK) return none();
    const [{enabled}, trackFlag] = publicFeatureFlagsApi.getFeatureState(BUSINESS_LUNCH_ENABLED);
    // With the feature off the link opens nothing, but the reading of the flag is still tracked.
    if (!enabled) return trackFlag;
    const routes = [...getBaseRoutes(env), {name: COMBO_LIST_SCREEN, params: FROM_LINK} as const];
    // The last route is the open one: after two base routes the list has index 2.
    return [makeResetEffect({routes, index: routes.length - 1}), trackFlag];
  },
};
