import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicApiAllRecommendations} from '@lmco/fmodule-recommendations-all';
import {ProductActionSource} from '@lmco/smodule-analytics';
import {publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress, publicApi as publicOrderApi} from '@lmco/smodule-current-order';
import {readAnswer} from '@lmco/smodule-http';
import {EScreens, makeGoBackEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {getPacks, publicProductOperationApi} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import {getLineItemInfo} from '@lmco/smodule-products';
import {RecommendationsPlace} from '@lmco/smodule-recommendations';
import {
  getPauseInfo,
  getStoreDeliveryInfo,
  makeLoadStoreEffect,
  mapStoreDto,
  storeParamsMapper,
} from '@lmco/smodule-stores';
import {cartEffectMsgs} from './effects';
import type {Flags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';

type ModalEnv = Env<Flags>;

const source = ProductActionSource.CollectionShelf;

const MINIMUM_PRODUCTS_TO_SHOW = 3;
const MAX_RECOMMENDATIONS = 12;

const loadStore = (storeId: number, env: ModalEnv): Effects =>
  makeLoadStoreEffect({storeId, address: getLastShippingAddress(env)}, undefined, {
    moduleId: env.id,
    resultMsg: msgs.storeLoaded.type,
  });

/** The total price of the shown products, with their current quantities in the cart. */
const countTotal = (products: readonly Product[]): number =>
  products.reduce((sum, product) => {
    const packs = getPacks(product);
    return packs > 0 ? sum + getLineItemInfo({packs}, product).total : sum;
  }, 0);

const updateTotal = (state: State): State => {
  const totalAll = countTotal(state.products);
  return totalAll === state.totalAll ? state : {...state, totalAll};
};

export const init = (env: ModalEnv): Update<State> => {
  const {storeId, products, mainRecommendationsModuleId, cartRecommendationsModuleId = ''} = env.flags;
  const state: State = {
    storeId,
    products,
    isProductCardRedesign: true,
    retailer: undefined,
    totalAll: countTotal(products),
    retailerViewData: undefined,
    isLoading: true,
    selfModuleId: env.id,
    mainRecommendationsModuleId,
    cartRecommendationsModuleId,
    recommendationsProducts: [],
    recommendationsProductsViewData: [],
    nearestDeliveryTime: undefined,
    additionalStoreParams: undefined,
    isShowRecs: false,
    store: undefined,
    isCartLoading: false,
    isClosing: false,
  };
  const recommendationsMsg = msgs.recommendationsChanged.type;
  return pair(state, [
    loadStore(storeId, env),
    cartEffectMsgs.subscribeToLocalItemsUpdated({resultMsg: msgs.localItemsUpdated.type}),
    publicOrderApi.subscribeOrder(env.id, msgs.orderChanged.type),
    publicOrderApi.subscribeRecieveLineItems(env.id, msgs.orderChanged.type),
    cartRecommendationsModuleId
      ? publicApiAllRecommendations.subscribeToLoadState(
          env.id,
          recommendationsMsg,
          cartRecommendationsModuleId,
        )
      : publicApiAllRecommendations.spawnRecommendations(
          {
            place: RecommendationsPlace.Complementary,
            storeId,
            skus: products.map(({sku}) => sku),
            isFromSeeAllPage: false,
          },
          msgs.recommendationsSpawned.type,
        ),
    mainRecommendationsModuleId
      ? publicApiAllRecommendations.subscribeToLoadState(
          env.id,
          recommendationsMsg,
          mainRecommendationsModuleId,
        )
      : none(),
  ]);
};

export const onDispose = (state: State): Effects => {
  const {selfModuleId, mainRecommendationsModuleId, cartRecommendationsModuleId} = state;
  const {ownRecommendationsId: instanceModuleId} = state;
  return [
    instanceModuleId ? makeDisposeEffect({instanceModuleId}) : none(),
    publicOrderApi.removeSubscribeOrder(selfModuleId),
    publicOrderApi.removeSubscribeLineItems(selfModuleId),
    publicApiAllRecommendations.removeSubscribeLoadState(selfModuleId, cartRecommendationsModuleId),
    mainRecommendationsModuleId
      ? publicApiAllRecommendations.removeSubscribeLoadState(selfModuleId, mainRecommendationsModuleId)
      : none(),
  ];
};

/** The list whose products are shown. */
const getRecommendationsId = ({ownRecommendationsId, cartRecommendationsModuleId}: State): string =>
  ownRecommendationsId ?? cartRecommendationsModuleId;

/**
 * Closes the modal, but only once. `then` runs afterwards, so that the screen it opens isn't closed instead.
 */
const closeOnce = (state: State, then: Effects = none()): Update<State> =>
  state.isClosing ? next(state) : pair({...state, isClosing: true}, [makeGoBackEffect(), then]);

export const update = makeUpdate<State, Msg, ModalEnv>({
  storeLoaded: (state, response) => {
    const answer = readAnswer(response);
    if (!answer.ok) return next({...state, isLoading: false});
    const store = mapStoreDto(answer.success.store);
    const {retailer} = store;
    return next({
      ...state,
      isLoading: false,
      store,
      retailer,
      retailerViewData: {name: retailer.name, appearance: retailer.appearance},
      nearestDeliveryTime: store.nextDelivery ? getStoreDeliveryInfo(store) : getPauseInfo(store),
      additionalStoreParams: storeParamsMapper(store),
    });
  },
  tapRetry: (state, _, env) =>
    state.isLoading ? next(state) : pair({...state, isLoading: true}, loadStore(state.storeId, env)),

  localItemsUpdated: (state, {itemSelector}, env) => {
    const changed = state.products.find(({storeId, retailerSku}) =>
      itemSelector.some(item => item.storeId === String(storeId) && item.retailerSku === retailerSku),
    );
    if (!changed) return next(state);
    const counted = updateTotal(state);
    return state.isCartLoading
      ? next(counted)
      : pair(
          {...counted, isCartLoading: true},
          cartEffectMsgs.makeFetchExtendedCart({
            productId: changed.id,
            env: {id: env.id},
            resultMsg: msgs.extendedCartFetched.type,
          }),
        );
  },
  // The server may have corrected the quantities. If the request failed, the local quantities stay.
  extendedCartFetched: state => next({...updateTotal(state), isCartLoading: false}),
  orderChanged: state => next(updateTotal(state)),
  recommendationsSpawned: (state, answer, env) =>
    answer.ok
      ? pair(
          {...state, ownRecommendationsId: answer.instanceId},
          publicApiAllRecommendations.subscribeToLoadState(
            env.id,
            msgs.recommendationsChanged.type,
            answer.instanceId,
          ),
        )
      : next(state),
  // If there are too few products, the modal shows a link to the catalogue instead.
  recommendationsChanged: (state, {products}) =>
    next(
      products.length < MINIMUM_PRODUCTS_TO_SHOW
        ? state
        : {
            ...state,
            isShowRecs: true,
            recommendationsProducts: products.slice(0, MAX_RECOMMENDATIONS),
          },
    ),

  tapProduct: (state, product) =>
    pair(
      state,
      publicProductOperationApi.navigateProducts({
        product,
        analyticParams: {
          index: state.products.indexOf(product),
          source,
          sourceIdentifier: {storeId: state.storeId},
        },
      }),
    ),
  tapRecommendation: (state, product) =>
    pair(state, publicApiAllRecommendations.openRecommendation(getRecommendationsId(state), {product})),
  recommendationsSeen: (state, seen) =>
    pair(state, [
      publicApiAllRecommendations.viewBlockRecs(getRecommendationsId(state)),
      publicApiAllRecommendations.viewItemChange(getRecommendationsId(state), seen),
    ]),
  tapSearch: state =>
    closeOnce(state, makeNavigateEffect({name: EScreens.SEARCH_SCREEN, params: {storeId: state.storeId}})),
  tapCatalogue: (state, _, env) => {
    const shippingAddress = getLastShippingAddress(env);
    return shippingAddress
      ? closeOnce(
          state,
          publicChosenStoreApi.selectStore({
            storeId: state.storeId,
            store: state.store,
            shippingAddress,
            analyticsParams: {source},
          }),
        )
      : next(state);
  },
  tapDone: state => closeOnce(state),
});
