import type {Effects} from '@lmco/core-runtime';
import {ELoginSource, ELoginType} from '@lmco/smodule-analytics';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {paymentsPublicApi} from '@lmco/smodule-payments';
import {instanceModuleId} from './ids';
import {msgs} from './messages';

// Where the customer is led.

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

/** The browser's address names the store from the beginning: a reload finds its part of the cart. */
export const openCheckout = (storeId: number | undefined): Effects =>
  makeNavigateEffect({
    name: 'CheckoutStack',
    params: {screen: 'FastCheckoutScreen', params: {storeId, isOrderNew: true}},
  });

/** The checkout opens with the ways to pay for this very order. */
export const loadPaymentTools = (): Effects =>
  paymentsPublicApi.prepare({
    moduleId: instanceModuleId,
    resultMsg: msgs.paymentToolsStateTypeChanged.type,
  });

export const openRestaurants = (): Effects => makeNavigateEffect({name: 'RESTAURANTS_LIST', params: {}});
