import type {AnswerType, Effects, Env} from '@lmco/core-runtime';
import {makeAnswerEffect, makeErrRes} from '@lmco/core-runtime';
import type {StoreSelection} from '@lmco/smodule-chosen-store';
import {publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {makeGlobalLoaderHideAllEffect, makeGlobalLoaderShowEffect} from '@lmco/smodule-global-loader';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {makeAddCombos} from '../batch/add';
import {RESTAURANTS_COMBO_OPTIONS} from '../ids';
import {getLastShippingAddress} from './order';
import {hasUnselectedOptions} from './selectors';
import {showFailure} from './show-failure';

type StoreToSelect = {readonly storeId: number; readonly isCartServiceEnabled: boolean};

/**
 * First step of an order: selects the store of the restaurant. The loader blocks all presses until that is
 * done.
 */
export const makeChooseRestaurant = (
  env: Env,
  {storeId, isCartServiceEnabled}: StoreToSelect,
  storeChosen: {readonly type: AnswerType<StoreSelection>},
): Effects => {
  const invoker = {moduleId: env.id, resultMsg: storeChosen.type};
  const shippingAddress = getLastShippingAddress(env, isCartServiceEnabled);
  if (!shippingAddress)
    return [
      showFailure(),
      makeAnswerEffect(makeErrRes(new Error('No delivery address for the business lunch')), invoker),
    ];
  return [
    makeGlobalLoaderShowEffect(env.id),
    publicChosenStoreApi.selectStore(
      {
        storeId,
        shippingAddress,
        needNavigateToDetails: false,
        analyticsParams: {source: 'business_lunch'},
      },
      invoker,
    ),
  ];
};

/**
 * Hides the loader if the customer leaves the screen during an order, because the answer no longer reaches
 * it.
 */
export const hideOrderLoader = (_state: unknown, {id}: Env): Effects => makeGlobalLoaderHideAllEffect(id);

type Order = Parameters<typeof makeAddCombos>[1];

/**
 * Whether this screen waits for an answer of the cart. If options are missing, another screen asks for them
 * and sends the order. The older cart may not answer.
 */
export const waitsForCart = ({isCartServiceEnabled, items}: Order): boolean =>
  isCartServiceEnabled && !items.some(hasUnselectedOptions);

/**
 * Second step of an order: adds everything to the cart. If options are missing, the customer selects them
 * first.
 */
export const makeOrderCombos = (...order: Parameters<typeof makeAddCombos>): Effects => {
  const [env, {storeId, items}] = order;
  return items.some(hasUnselectedOptions)
    ? [
        makeGlobalLoaderHideAllEffect(env.id),
        makeNavigateEffect({name: RESTAURANTS_COMBO_OPTIONS, params: {flags: {storeId, items}}}),
      ]
    : makeAddCombos(...order);
};
