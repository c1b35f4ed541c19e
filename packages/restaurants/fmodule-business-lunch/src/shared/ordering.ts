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
import {tellFailure} from './tell-failure';

type Place = {readonly storeId: number; readonly isCartServiceEnabled: boolean};

/** The first step of an order: the restaurant becomes the chosen store. Until it is, nothing else can be pressed. */
export const makeChooseRestaurant = (
  env: Env,
  {storeId, isCartServiceEnabled}: Place,
  storeChosen: {readonly type: AnswerType<StoreSelection>},
): Effects => {
  const invoker = {moduleId: env.id, resultMsg: storeChosen.type};
  const shippingAddress = getLastShippingAddress(env, isCartServiceEnabled);
  if (!shippingAddress)
    return [
      tellFailure(),
      makeAnswerEffect(makeErrRes(new Error('Nobody knows where the lunch is to go')), invoker),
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

/** Whoever leaves the screen on the way isn't kept waiting for an answer that nobody hears any more. */
export const endOrdering = (_state: unknown, {id}: Env): Effects => makeGlobalLoaderHideAllEffect(id);

type Order = Parameters<typeof makeAddCombos>[1];

/** What is still to be chosen is asked on a screen of its own, which orders then. The older cart may not answer. */
export const isCartAwaited = ({isCartServiceEnabled, items}: Order): boolean =>
  isCartServiceEnabled && !items.some(hasUnselectedOptions);

/** The second one: all goes into the cart, once the customer has said what only they can know of their dishes. */
export const makeOrderCombos = (...order: Parameters<typeof makeAddCombos>): Effects => {
  const [env, {storeId, items}] = order;
  return items.some(hasUnselectedOptions)
    ? [
        makeGlobalLoaderHideAllEffect(env.id),
        makeNavigateEffect({name: RESTAURANTS_COMBO_OPTIONS, params: {flags: {storeId, items}}}),
      ]
    : makeAddCombos(...order);
};
