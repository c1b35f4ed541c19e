import type {Effects, Env} from '@lmco/core-runtime';
import {EScreens, findRoute, makeGoBackEffect, makeResetEffect} from '@lmco/smodule-navigation';

/** The number of product screens on top of each other, including the visible one. */
export const getProductStackNavigationDepth = ({navigationRootState}: Env): number => {
  const stack = findRoute(navigationRootState, EScreens.PRODUCT_STACK);
  return stack?.state?.routes.filter(({name}) => name === EScreens.PRODUCT_SCREEN).length ?? 1;
};

/** Closes all product screens at once and returns to the screen below them. */
export const makeCloseProductStackEffect = ({navigationRootState}: Env): Effects => {
  const routes = navigationRootState?.routes ?? [];
  const place = routes.findIndex(({name}) => name === EScreens.PRODUCT_STACK);
  return place > 0 ? makeResetEffect({routes: routes.slice(0, place)}) : makeGoBackEffect();
};

/**
 * Opens the cart instead of all product screens. If they stayed below, a product of the cart would open in
 * their stack and remove the cart.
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
