import type {Effects, Env} from '@lmco/core-runtime';
import {ECartSource} from '@lmco/smodule-analytics';
import type {NavigationRoute} from '@lmco/smodule-navigation';
import {EScreens, findRoute, homeTabsName, makeResetEffect, storeScreenName} from '@lmco/smodule-navigation';

const CART_STACK = EScreens.CART_STACK;

/** Opens a cart that has just been filled, on top of the screens that the customer came from. */
export const makeNavigateToCartEffect = ({
  navigationRootState: root,
}: Pick<Env, 'navigationRootState'>): Effects => {
  const tabs = root?.routes.find(({name}) => name === homeTabsName);
  const profile = root?.routes.find(({name}) => name === EScreens.PROFILE_STACK);
  const flags = {analyticsSource: ECartSource.PreassembledBasket};
  const routes: readonly NavigationRoute[] = [
    {name: storeScreenName, params: findRoute(root, storeScreenName)?.params} as NavigationRoute,
    ...(tabs ? [{name: homeTabsName, state: tabs.state && {...tabs.state}} as NavigationRoute] : []),
    ...(profile
      ? [
          {
            name: EScreens.PROFILE_STACK,
            params: profile.params,
            state: profile.state && {routes: profile.state.routes, routeNames: profile.state.routeNames},
          } as NavigationRoute,
        ]
      : []),
    {name: CART_STACK, state: {routes: [{name: EScreens.CART_SCREEN, params: {flags}}]}},
  ];
  return makeResetEffect({routes, index: routes.length - 1});
};

/** With another key, the cart screen starts again. */
export const resetCartStackInRootStackRoutes = (
  routes: readonly NavigationRoute[],
): readonly NavigationRoute[] =>
  routes.map(route => (route.name === CART_STACK ? {...route, key: `CART_STACK_${Math.random()}`} : route));
