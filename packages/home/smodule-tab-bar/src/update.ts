import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {EventType, getSelectedCompanyIdFromEnv, publicB2BCoreApi} from '@lmco/smodule-b2b-core';
import {cartBottomSheetPublicApi} from '@lmco/smodule-cart-bottom-sheet';
import {
  getChosenStoreFromEnv,
  getChosenStoreIdFromEnv,
  publicChosenStoreApi,
} from '@lmco/smodule-chosen-store';
import {NEW_FAVORITES, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {NavigationState} from '@lmco/smodule-navigation';
import {EScreens, makeNavigateEffect} from '@lmco/smodule-navigation';
import {effectMsgs} from './effects';
import type {Msg} from './messages';
import {msgs} from './messages';
import {selectCurrentTabTitle} from './selectors';
import type {State} from './state';
import {change, makeInitialState, setAnalyticParam} from './state';
import type {Vertical} from './tabs';
import {CATALOG_TAB, FAVORITES_TAB, HOME_TABS_SCREEN_NAME, PROFILE_TAB} from './tabs';
import {t} from './texts';

export const getDefaultVertical = (env: Env): Vertical => {
  const vertical = getChosenStoreFromEnv(env)?.vertical;
  return vertical === 'restaurant' || vertical === 'pharm' ? vertical : 'grocery';
};

const isCompanySelected = (env: Env): boolean => Boolean(getSelectedCompanyIdFromEnv(env));

export const init = (env: Env): Update<State> => {
  const [{newFavorites}, trackFlag] = publicFeatureFlagsApi.getMultipleFeatureStates({
    newFavorites: NEW_FAVORITES,
  });
  const state = makeInitialState({
    isNewFavoritesEnabled: newFavorites.enabled,
    chosenVertical: getDefaultVertical(env),
    chosenStoreId: getChosenStoreIdFromEnv(env),
    isB2bProfile: isCompanySelected(env),
  });
  return pair(state, [
    trackFlag,
    publicChosenStoreApi.subscribeToChosenStore({
      moduleId: env.id,
      resultMsg: msgs.UPDATE_CHOSEN_STORE.type,
    }),
    publicB2BCoreApi.subscribe(EventType.COMPANY_CHANGED, env.id, msgs.PROFILE_CHANGED.type),
    sendHeightToCart(state),
  ]);
};

/** The cart button is placed above the tab bar, so the cart needs its height. */
const sendHeightToCart = (state: State, previous?: State): Effects => {
  const {isFocused, tabbarHeight} = state.data;
  return state === previous ? none() : cartBottomSheetPublicApi.changeTabbarState(isFocused, tabbarHeight);
};

const trackCatalogPress = (title: string, env: Env): Effects => {
  if (title !== t('catalog')) return none();
  return publicAnalyticsApi.trackEvent({
    eventName: 'Catalogue Tab Clicked',
    eventData: {
      isEmptyPageShown: getChosenStoreIdFromEnv(env) === null,
      retailerVertical: getChosenStoreFromEnv(env)?.vertical,
    },
  });
};

/** Closes all but the first screen of the favourites when the customer returns to the store. */
const resetFavorites = (tabs: NavigationState | undefined): Effects => {
  const stack = tabs?.routes.find(({name}) => name === FAVORITES_TAB)?.state;
  return stack?.key !== undefined && stack.routes.length > 1
    ? effectMsgs.popToFirstScreen({stackKey: stack.key})
    : none();
};

export const update = makeUpdate<State, Msg>({
  SET_CURRENT_SCREEN: (state, name) => next(setAnalyticParam(state, 'currentScreen', name)),

  SET_INITIAL_CURRENT_TAB: (state, title) =>
    next(selectCurrentTabTitle(state) === '' ? setAnalyticParam(state, 'currentTabTitle', title) : state),

  TAB_BAR_ITEM_CLICK: (state, {clickedTab}, env) =>
    pair(setAnalyticParam(state, 'currentTabTitle', clickedTab), trackCatalogPress(clickedTab, env)),

  HOME_TAB_ITEM_CLICKED: (state, {clickedTab, tabType, shouldResetFavoritesTab, tabState}) =>
    pair(setAnalyticParam(state, 'currentTabTitle', clickedTab), [
      tabType === PROFILE_TAB
        ? publicAnalyticsApi.trackEvent({eventName: 'Profile Tab Clicked', eventData: {}})
        : none(),
      shouldResetFavoritesTab ? resetFavorites(tabState) : none(),
    ]),

  // Most people expect a long press to do the same as a short one.
  HOME_TAB_ITEM_LONG_PRESS: (state, {clickedTab, tabType}) =>
    pair(
      setAnalyticParam(state, 'currentTabTitle', clickedTab),
      makeNavigateEffect({
        name: HOME_TABS_SCREEN_NAME,
        params: {screen: tabType, params: {screen: EScreens.PROFILE_SCREEN}},
      }),
    ),

  HOME_TAB_HEIGHT_CHANGED: (state, tabbarHeight) => {
    const changed = change(state, {tabbarHeight});
    return pair(changed, sendHeightToCart(changed, state));
  },

  TABBAR_FOCUS_CHANGED: (state, isFocused) => {
    const changed = change(state, {isFocused});
    return pair(changed, sendHeightToCart(changed, state));
  },

  UPDATE_CHOSEN_STORE: (state, _, env) => {
    const chosenStoreId = getChosenStoreIdFromEnv(env);
    return pair(
      change(state, {chosenStoreId, chosenVertical: getDefaultVertical(env)}),
      chosenStoreId === state.data.chosenStoreId
        ? none()
        : [
            // These tabs still show categories and products of the previous store.
            effectMsgs.resetTab({tab: CATALOG_TAB, screen: EScreens.CATALOG_SCREEN}),
            effectMsgs.resetTab({tab: FAVORITES_TAB, screen: EScreens.FAVORITE_SCREEN}),
          ],
    );
  },

  PROFILE_CHANGED: (state, _, env) => next(change(state, {isB2bProfile: isCompanySelected(env)})),
});

export const onDispose = (): Effects => cartBottomSheetPublicApi.changeTabbarState(false, 0);
