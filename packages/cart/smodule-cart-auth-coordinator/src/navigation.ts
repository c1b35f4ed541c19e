import type {Effects, Env} from '@lmco/core-runtime';
import {ELoginSource, ELoginType} from '@lmco/smodule-analytics';
import {findRoute, makeCloseScreenEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {paymentsPublicApi} from '@lmco/smodule-payments';
import {instanceModuleId} from './ids';
import {msgs} from './messages';

// Navigation.

const postAuthorizationInvoker = {moduleId: instanceModuleId, resultMsg: msgs.continue.type};

export const openSignIn = (): Effects =>
  makeNavigateEffect({
    name: 'AuthorizationStack',
    params: {postAuthorizationInvoker, analyticsParams: {source: ELoginSource.CheckoutInit}},
  });

export const openPhoneConfirmation = (): Effects =>
  makeNavigateEffect({
    name: 'PHONE_CONFIRMATION_SCREEN',
    params: {
      postAuthorizationInvoker,
      analyticsParams: {source: ELoginSource.AdditionalPhoneAuth, type: ELoginType.Phone},
    },
  });

export const openCart = (): Effects => makeNavigateEffect({name: 'CartScreen', params: {}, merge: true});

const CHECKOUT = 'FastCheckoutScreen';

/** The browser's address contains the store from the start, so that a reload finds its part of the cart. */
export const openCheckout = (storeId: number | undefined, isOrderNew: true | undefined = true): Effects =>
  makeNavigateEffect({
    name: 'CheckoutStack',
    params: {screen: CHECKOUT, params: {storeId, isOrderNew}},
  });

type Place = Pick<Env, 'currentRoute' | 'navigationRootState'>;

export const isCheckoutOpen = ({navigationRootState}: Place): boolean =>
  findRoute(navigationRootState, 'CheckoutStack') !== undefined;

/** Closes the screen that waits for an order which won't be created, even if it is below another screen. */
export const closeCheckout = (): Effects => makeCloseScreenEffect('CheckoutStack');

/** Loads the payment methods for exactly this order, because the checkout opens with them. */
export const loadPaymentTools = (): Effects =>
  paymentsPublicApi.prepare({
    moduleId: instanceModuleId,
    resultMsg: msgs.paymentToolsStateTypeChanged.type,
  });

export const openRestaurants = (): Effects => makeNavigateEffect({name: 'RESTAURANTS_LIST', params: {}});
