import type {Effects, Env, Update} from '@lmco/core-runtime';
import {answerType, makeUpdate, next, pair} from '@lmco/core-runtime';
import {getIsAuthorizedFromEnv, publicAuthApi} from '@lmco/smodule-auth';
import {getChosenStoreFromEnv, publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {EScreens, makeCloseScreenEffect, makeNavigateEffect, makeResetEffect} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {makeInitialState, makeReadyState, updateStateValues} from './state';

const SOURCE = 'cart_no_selected_retailer';

const readStore = (state: State, env: Env): State => {
  const store = getChosenStoreFromEnv(env);
  return store
    ? makeReadyState(state, store.serverId, store.vertical === 'restaurant')
    : makeInitialState({isAuthorized: state.data.isAuthorized});
};

export const init = (env: Env): Update<State> =>
  pair(readStore(makeInitialState({isAuthorized: getIsAuthorizedFromEnv(env)}), env), [
    publicAuthApi.subscribe(env.id, answerType(msgs.authStateChanged.type)),
    publicChosenStoreApi.subscribeToChosenStoreId({
      moduleId: env.id,
      resultMsg: msgs.chosenStoreChanged.type,
    }),
  ]);

const CATALOG = {screen: EScreens.CATALOG_SCREEN, shopSelectionSource: SOURCE};

/** Opens the main tabs if they aren't open, with the home screen of the chosen store beside the catalogue. */
const openTabs = ({navigationRootState}: Env, store: ReturnType<typeof getChosenStoreFromEnv>): Effects => {
  const otherRoutes = (navigationRootState?.routes ?? []).filter(({name}) => name !== 'CartStack');
  const isRestaurant = store?.vertical === 'restaurant';
  const home = isRestaurant
    ? {name: 'HomeStack', state: {routes: [{name: 'RESTAURANT_HOME_SCREEN', params: {restaurant: store}}]}}
    : {name: 'HomeStack'};
  const tabs = {
    name: 'HomeTabs',
    state: {index: 1, routes: [home, {name: EScreens.CATALOG_STACK, params: CATALOG}]},
  };
  return makeResetEffect({index: otherRoutes.length, routes: [...otherRoutes, tabs], stale: true} as never);
};

export const navigateToCatalogHandler = (state: State, env: Env): Effects => {
  if (state.type !== 'READY')
    return makeNavigateEffect({name: 'StoreScreen', params: {analyticsParams: {source: SOURCE}}});
  if (env.navigationRootState?.routes.some(({name}) => name === 'HomeTabs'))
    return makeNavigateEffect({
      name: 'HomeTabs',
      params: {screen: EScreens.CATALOG_STACK, params: CATALOG},
    } as never);
  return openTabs(env, getChosenStoreFromEnv(env));
};

export const update = makeUpdate<State, Msg>({
  authStateChanged: (state, isAuthorized) => next(updateStateValues(state, {isAuthorized})),
  chosenStoreChanged: (state, _, env) => next(readStore(state, env)),
  pressMainButton: (state, _, env) => pair(state, navigateToCatalogHandler(state, env)),
  pressNavigateToAuth: state => pair(state, makeNavigateEffect({name: 'AuthorizationStack', params: {}})),
  closeCart: state => pair(state, makeCloseScreenEffect(EScreens.CART_SCREEN)),
});

export const onDispose = (_: State, {id}: Env): Effects => [
  publicAuthApi.unsubscribe(id),
  publicChosenStoreApi.unsubscribeFromChosenStoreId(id),
];
