import type {Effects, Env} from '@lmco/core-runtime';
import {EScreens, findRoute, makeGoBackEffect, makeResetEffect} from '@lmco/smodule-navigation';

/** How many products lie over one another, the one that is seen included. */
export const getProductStackNavigationDepth = ({navigationRootState}: Env): number => {
  const stack = findRoute(navigationRootState, EScreens.PRODUCT_STACK);
  return stack?.state?.routes.filter(({name}) => name === EScreens.PRODUCT_SCREEN).length ?? 1;
};

/** Leaves all products at once, for the page under them. */
export const makeCloseProductStackEffect = ({navigationRootState}: Env): Effects => {
  const routes = navigationRootState?.routes ?? [];
  const place = routes.findIndex(({name}) => name === EScreens.PRODUCT_STACK);
  return place > 0 ? makeResetEffect({routes: routes.slice(0, place)}) : makeGoBackEffect();
};

/**
 * Opens the cart in place of all products. With them below, a product of the cart would open down there, and take the cart
 * away.
 */
export const makeOpenCartEffect = ({navigationRootState}: Env): Effects => {
  const routes = navigationRootState?.routes ?? [];
  const below = routes.slice(
    0,
    routes.findIndex(({name}) => name === EScreens.PRODUCT_STACK),
  );
  const place = below.findIndex(({name}) => name === EScreens.CART_STACK);
  const cart = {name: EScreens.CART_STACK, params: {screen: EScreens.CART_SCREEN}};
  return makeResetEffect({routes: place < 0 ? [...below, cart] : below.slice(0, place + 1)});
};
