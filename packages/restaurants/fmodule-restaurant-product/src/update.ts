import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import type {ProductAnalyticsParams} from '@lmco/fmodule-product-screen';
import {getIncompleteGroups, ProductHttpSchema, toggleOption} from '@lmco/fmodule-product-screen';
import {EProductSourceType, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {EResponseStatusCode, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect} from '@lmco/smodule-navigation';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import {
  convertDtoToProduct,
  getProductViewedAnalyticParams,
  getProductWithSelectedStoreId,
} from '@lmco/smodule-products';
import type {DishParams} from './ids';
import {RESTAURANT_PRODUCTS_DETAILS} from './ids';
import type {Msg} from './messages';
import {effectMsgs, msgs} from './messages';
import {mapOptionsToParams} from './options';
import type {State} from './state';
import {getChosenDish, makeInitialState, updatePacks, withLoadedDish, withStoredChoice} from './state';

type DishEnv = Env<DishParams>;

/** Uses the response to the request that the press on the card has started. */
const load = ({id, flags: {productId}}: DishEnv, selected?: ReturnType<typeof mapOptionsToParams>): Effects =>
  publicHttpApi.get({
    path: Paths.MultiProductById(productId, selected),
    schema: ProductHttpSchema,
    requestId: id,
    queryOptions: {useCache: true, ttl: 0},
    invoker: {moduleId: id, resultMsg: msgs.dishLoaded.type},
  });

export const init = (env: DishEnv): Update<State> => {
  const state = makeInitialState(env.flags.product);
  return pair(state, [effectMsgs.subscribeToCart({msgType: msgs.cartChanged.type}), load(env)]);
};

export const onDispose = (_: State, {id}: DishEnv): Effects => publicHttpApi.abort(id);

const getAnalyticsSource = ({flags: {analyticsParams}}: DishEnv) => {
  const {source = '', sourceIdentifier: from}: Partial<ProductAnalyticsParams> = analyticsParams ?? {};
  const identifier = typeof from === 'object' ? Object.values(from)[0] : from;
  return {source, sourceIdentifier: String(identifier ?? '')};
};

const setPacks = (state: State, packs: number, env: DishEnv): Update<State> => {
  const dish = getChosenDish(state);
  if (!dish) return next(state);
  const place = {...getAnalyticsSource(env), sourceType: EProductSourceType.ProductCard};
  return pair(state, publicProductOperationApi.setPacks(dish, packs, place, place));
};

const add = (state: State, _: unknown, env: DishEnv): Update<State> => {
  const dish = getChosenDish(state);
  // The screen scrolls to the missing option.
  if (dish && getIncompleteGroups(dish.options).length > 0)
    return next({...state, missingChoiceRequests: state.missingChoiceRequests + 1});
  return setPacks(state, state.packs + 1, env);
};

const ignoreMessage = (state: State): Update<State> => next(state);

export const update = makeUpdate<State, Msg, DishEnv>({
  dishLoaded: (state, response, {flags: {storeId}}) => {
    const answer = readAnswer(response);
    if (!answer.ok)
      return next({
        ...state,
        type: 'FAILED',
        isNoLongerSold: (answer.error as {status?: number}).status === EResponseStatusCode.NOT_FOUND,
      });
    const own = convertDtoToProduct(answer.success.product, answer.success.promoBadges);
    const product = getProductWithSelectedStoreId({product: own, storeId: Number(storeId) || own.storeId});
    return next(withLoadedDish(state, product));
  },
  tapRetry: (state, _, env) => {
    const loading: State = {...state, type: 'LOADING', isNoLongerSold: false};
    return pair(loading, load(env, mapOptionsToParams(state.options)));
  },
  cartChanged: state => next(updatePacks(state)),
  storedChoiceRead: (state, choice) => next(withStoredChoice(state, choice)),

  OPTIONS_CHANGE: (state, choice) =>
    next(updatePacks({...state, options: toggleOption(state.options, choice), missingChoiceRequests: 0})),
  ADD_TO_CART: add,
  PLUS_ONE: add,
  MINUS_ONE: (state, _, env) => setPacks(state, state.packs - 1, env),
  CLOSE: state => pair(state, makeCloseScreenEffect(RESTAURANT_PRODUCTS_DETAILS)),
  PRODUCT_VIEWED: (state, _, env) =>
    pair(
      state,
      state.product
        ? publicAnalyticsApi.trackEvent({
            eventName: 'Product Viewed',
            eventData: {...getProductViewedAnalyticParams(state.product), ...getAnalyticsSource(env)},
          })
        : none(),
    ),

  // Only the screens of other products need these.
  SHARE_PRODUCT: ignoreMessage,
  NUTRITION_TAB_CHANGE: ignoreMessage,
  PLAY_VIBRATION_FEEDBACK: ignoreMessage,
});
