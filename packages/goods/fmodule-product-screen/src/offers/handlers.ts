import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, next, none, pair} from '@lmco/core-runtime';
import {EProductSource, EProductSourceType, EShopSelectionSource} from '@lmco/smodule-analytics';
import {publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import type {HttpAnswer} from '@lmco/smodule-http';
import {extraOf, readAnswer} from '@lmco/smodule-http';
import {makeGoBackEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import {getStoresAt} from '@lmco/smodule-stores';
import {track} from '../screen/analytics';
import type {Flags} from '../screen/ids';
import type {StorePress} from '../screen/messages';
import {msgs} from '../screen/messages';
import type {LoadedData, State} from '../screen/state';
import {makeLoadedState, StateType} from '../screen/state';
import {ALTERNATIVE_PRICES_MODAL, GO_TO_STORE_MODAL} from './ids';
import {getAllOffersEffect, getLastShippingAddress} from './requests';
import type {AlternativesAnswer} from './server';
import {convertAlternatives} from './server';

type ScreenEnv = Env<Flags>;

const place = {source: EProductSource.ALternativePricesBlock, sourceType: EProductSourceType.ProductCard};

/** Wraps a handler that needs the product. It does nothing until the product has loaded. */
const loaded =
  <Data>(handle: (data: LoadedData, message: Data, env: ScreenEnv) => readonly [LoadedData, Effects]) =>
  (state: State, message: Data, env: ScreenEnv): Update<State> => {
    if (state.type !== StateType.LOADED) return next(state);
    const [data, effects] = handle(state.data, message, env);
    return pair(data === state.data ? state : makeLoadedState(data), effects);
  };

/**
 * The screen requests only a few offers. Once the bottom sheet has requested all of them, the shorter
 * response is ignored.
 */
const handleOffersReceived = loaded<
  HttpAnswer<AlternativesAnswer, {readonly isAlternativePricesModal: boolean}>
>((data, response) => {
  const extra = extraOf(response);
  const isOfModal = extra.isAlternativePricesModal;
  if (!isOfModal && data.areAllOffersRequested) return [data, none()];
  const answer = readAnswer(response);
  // The response for all stores also contains the store of this product, which is left out.
  const alternativePrices = answer.ok
    ? convertAlternatives(answer.success).filter(({product}) => product.storeId !== data.product.storeId)
    : data.alternativePrices;
  const isAlternativePricesLoading = isOfModal ? false : data.isAlternativePricesLoading;
  return [{...data, alternativePrices, isAlternativePricesLoading}, none()];
});

/** Without an address nothing is requested, because the bottom sheet would wait forever. */
const requestAllOffers = (data: LoadedData, env: ScreenEnv): readonly [LoadedData, Effects] => {
  const address = getLastShippingAddress(env);
  return address
    ? [
        {...data, isAlternativePricesLoading: true, areAllOffersRequested: true},
        getAllOffersEffect(env, data.product, address),
      ]
    : [data, none()];
};

const handleOpenAlternativePricesPressed = loaded<undefined>((data, _, env) => {
  const open = makeNavigateEffect({
    name: ALTERNATIVE_PRICES_MODAL,
    params: {instanceID: env.id, screenTestID: ALTERNATIVE_PRICES_MODAL},
  });
  const [asking, request] = requestAllOffers(data, env);
  return [asking, [open, request]];
});

const handleOnPlusAternativePress = loaded<Product>((data, product) => [
  data,
  publicProductOperationApi.addOne(product, place, {...place, productId: product.id}),
]);

const handleOnMinusAternativePress = loaded<Product>((data, product) => [
  data,
  publicProductOperationApi.removePacks(product, place),
]);

const handleOpenGoToStorePress = loaded<StorePress>((data, {product, logoUri, backgroundColor}, env) => {
  const {sku, storeId} = data.product;
  return [
    data,
    [
      makeNavigateEffect({
        name: GO_TO_STORE_MODAL,
        params: {
          instanceID: env.id,
          screenTestID: GO_TO_STORE_MODAL,
          productId: product.id,
          logoUri,
          backgroundColor,
          retailerName: product.retailerName ?? '',
        },
      }),
      storeId && product.storeId
        ? track('Modal Go To Store Viewed', {productSku: sku, storeId, toStoreId: product.storeId})
        : none(),
    ],
  ];
});

/** Closes the bottom sheet, adds one pack, and opens the store if the customer wants to. */
const handleGoToStoreButtonPress = loaded<{
  readonly productId: string;
  readonly needNavigateToStore: boolean;
}>((data, {productId, needNavigateToStore}, env) => {
  const found = data.alternativePrices.find(({product}) => product.id === productId)?.product;
  const shippingAddress = getLastShippingAddress(env);
  const store =
    found && shippingAddress
      ? getStoresAt(env, shippingAddress).find(({serverId}) => serverId === found.storeId)
      : undefined;
  return [
    data,
    [
      makeGoBackEffect(),
      found ? makeDispatchEffect(msgs.ON_PLUS_ATELRNATIVE_PRESS(found), env.id) : none(),
      needNavigateToStore && store && shippingAddress
        ? publicChosenStoreApi.selectStore({
            storeId: store.serverId,
            store,
            shippingAddress,
            analyticsParams: {source: EShopSelectionSource.ALternativePricesBlock},
          })
        : none(),
    ],
  ];
});

/** Handlers for the same product in other stores. */
export const offerHandlers = {
  RECEIVE_ALTERNATIVE_PRICES: handleOffersReceived,
  openAlternativePricesPressed: handleOpenAlternativePricesPressed,
  refreshAlternatives: loaded<undefined>((data, _, env) => requestAllOffers(data, env)),
  ON_PLUS_ATELRNATIVE_PRESS: handleOnPlusAternativePress,
  onPlusAlternativePress: handleOnPlusAternativePress,
  onMinusAlternativePress: handleOnMinusAternativePress,
  openGoToStorePress: handleOpenGoToStorePress,
  onGoToStoreButtonPress: handleGoToStoreButtonPress,
};
