import type {Effects, Env, Update} from '@lmco/core-runtime';
import {
  asModuleId,
  makeAnswerEffect,
  makeDelayedDispatchEffect,
  makeUpdate,
  next,
  pair,
} from '@lmco/core-runtime';
import {roundToMillionths} from '@lmco/core-utils';
import {getIsAgeConfirmed, publicAdultApi} from '@lmco/smodule-adult';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import {getLinePacks, publicProductOperationApi} from '@lmco/smodule-product-operations';
import {getProductOperationsAnalytics, trackAddClicked} from './analytics';
import type {Flags} from './ids';
import type {Msg} from './messages';
import {adultStateUpdated, updateCart} from './messages';
import {
  getCount,
  getPerItemQuantity,
  getProductUnit,
  getSanitizedNumber,
  getValue,
  parseQuantity,
} from './quantity';
import type {State} from './state';

type InputEnv = Env<Flags>;

export const init = (env: InputEnv): Update<State> =>
  pair(
    {
      ...env.flags,
      cartPacks: getLinePacks(env.flags.product),
      quantity: '',
      isQuantityChanged: false,
      isLoading: false,
      isAgeConfirmed: getIsAgeConfirmed(env),
      isProductCardRedesignEnabled: true,
    },
    publicAdultApi.addSubscriber(adultStateUpdated.type, env.id),
  );

export const onDispose = (_: State, {id}: InputEnv): Effects => publicAdultApi.removeSubscriber(id);

/** Ignores all further presses, because the bottom sheet stays visible for a moment. */
const close = (state: State): Update<State> => pair({...state, isLoading: true}, makeGoBackEffect());

export const update = makeUpdate<State, Msg, InputEnv>({
  '@fmodule-product-custom-input/ADULT_STATE_UPDATED': (state, _, env) =>
    next({...state, isAgeConfirmed: getIsAgeConfirmed(env)}),

  '@fmodule-product-custom-input/SET_QUANTITY': (state, {value}) =>
    next({...state, quantity: getSanitizedNumber(value), isQuantityChanged: true}),

  '@fmodule-product-custom-input/ON_ADD_BUTTON_PRESSED': (state, _, env) => {
    if (state.isLoading) return next(state);
    const {product, quantity, cartPacks, isQuantityChanged} = state;
    const isAmountTyped = isQuantityChanged && parseQuantity(product, quantity, cartPacks) > 0;
    return isAmountTyped
      ? pair(
          {...state, isLoading: true},
          makeDelayedDispatchEffect<Msg>(updateCart(), asModuleId(env.id), {timeMs: 0}),
        )
      : close(state);
  },

  '@fmodule-product-custom-input/UPDATE_CART': state => {
    const {product, analyticParams, quantity, cartPacks, taker} = state;
    const {source, sourceType} = analyticParams;
    const entered = parseQuantity(product, quantity, cartPacks);
    const step = getPerItemQuantity(product);
    const packs = getValue(product, getCount(product, entered));
    const {productAdded, productAddRequestSent} = getProductOperationsAnalytics(product, analyticParams);
    return pair(state, [
      trackAddClicked({
        productSku: product.sku,
        quantityStep: step,
        unit: getProductUnit(product),
        buttonQuantity: roundToMillionths(packs * step),
        userInputQuantity: entered,
        source,
        sourceType,
      }),
      // This comes first, because the cart may open the age check, which must stay open.
      makeGoBackEffect(),
      taker
        ? makeAnswerEffect({...taker.extra, product, count: packs}, taker.invoker)
        : publicProductOperationApi.setPacks(product, packs, productAdded, productAddRequestSent),
    ]);
  },

  '@fmodule-product-custom-input/CLOSE': state => (state.isLoading ? next(state) : close(state)),
});
