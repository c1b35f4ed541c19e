import type {Effects, SpawnAnswer, Update} from '@lmco/core-runtime';
import {
  makeDispatchEffect,
  makeDisposeModuleEffect,
  makeWhileAliveEffect,
  next,
  none,
  pair,
} from '@lmco/core-runtime';
import {constants} from '@lmco/dsgn-sstm';
import type {AdsLoaded} from '@lmco/fmodule-ads';
import {publicAdsModuleApi} from '@lmco/fmodule-ads';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {CartNode} from '../nodes/node';
import type {TabEnv} from './env';
import {getCartDetails} from './env';
import {tabMsgs} from './messages';
import type {TabState} from './state';
import {updateStateValues} from './state';

/** Starts the store's shelf with ads, which comes last, after the recommendations. */
export const startAds = (state: TabState, env: TabEnv): Effects => {
  const isRestaurant = getCartDetails(env, state)?.retailer.vertical === 'RESTAURANT';
  const [{enabled: isVerticalCartShelf}, trackFlag] = publicFeatureFlagsApi.getFeatureState(
    FeatureFlags.ADS_VERTICAL_CART_SHELF,
  );
  return [
    trackFlag,
    publicAdsModuleApi.spawnModule(
      {
        placement: isRestaurant ? 'SHELF_CART_RTE' : 'SHELF_CART',
        storeId: env.flags.storeId,
        isVerticalCartShelf,
        invoker: {moduleId: env.id, resultMsg: tabMsgs.adsLoaded.type},
      },
      tabMsgs.adsStarted.type,
      undefined,
    ),
  ];
};

/** The part of the window's height that the tab bar and the button take. */
const BARS_HEIGHT = 156;

/** The only row that the shelf would push down. */
const ROW_BELOW_ADS = 'pickup_point_banner';

export const isBelowScreenEdge = (nodes: readonly CartNode[], index: number): boolean =>
  nodes.slice(0, Math.max(index, 0)).reduce((sum, {length}) => sum + length, 0) >=
  constants.windowHeight - BARS_HEIGHT;

/** Whether the shelf's place is below the edge of the screen, or this cart isn't visible. */
const isAdsPlaceHidden = ({data: {nodes = [], isTabFocused, isCartFocused}}: TabState): boolean => {
  const below = nodes.findIndex(({uniqId}) => uniqId === ROW_BELOW_ADS);
  return !isTabFocused || !isCartFocused || isBelowScreenEdge(nodes, below < 0 ? nodes.length : below);
};

/** Places the shelf if no visible row moves. Otherwise it waits until the customer has left the tab. */
export const placeAds = (state: TabState, env: TabEnv): Update<TabState> => {
  const {adsShelf} = state.data;
  if (!adsShelf?.height || adsShelf.isPlaced || !isAdsPlaceHidden(state)) return next(state);
  return pair(
    updateStateValues(state, {adsShelf: {...adsShelf, isPlaced: true}}),
    makeDispatchEffect(tabMsgs.updateNodes(), env.id),
  );
};

export const adsHandlers = {
  adsStarted: (state: TabState, answer: SpawnAnswer): Update<TabState> => {
    if (!answer.ok) return next(state);
    const {instanceId} = answer;
    return pair(
      updateStateValues(state, {adsShelf: {instanceId, height: 0, isPlaced: false}}),
      makeWhileAliveEffect(none(), makeDisposeModuleEffect(instanceId)),
    );
  },
  adsLoaded: (state: TabState, {isLoaded, instanceID, height}: AdsLoaded, env: TabEnv): Update<TabState> =>
    isLoaded
      ? placeAds(
          updateStateValues(state, {
            adsShelf: {isPlaced: false, ...state.data.adsShelf, instanceId: instanceID, height},
          }),
          env,
        )
      : next(state),
};
