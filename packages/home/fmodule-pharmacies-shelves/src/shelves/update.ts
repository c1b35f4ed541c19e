import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeUpdate, next, pair} from '@lmco/core-runtime';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
import {publicProductOperationApi, wouldEndPickup} from '@lmco/smodule-product-operations';
import {trackProductShelfClicked, trackProductShelfViewed} from '@lmco/smodule-shelves';
import type {ShelvesFlags} from './ids';
import type {CardPress, Msg} from './messages';
import {msgs} from './messages';
import {initState, type ProductsShelf, type State, updateSelectedShelfState} from './state';
import {t} from './texts';

type ShelvesEnv = Env<ShelvesFlags>;

export const init = ({flags}: ShelvesEnv): Update<State> => next(initState(flags.shelves));

const getShelfEventData = ({id, title, store, products}: ProductsShelf, index?: number) => ({
  shelfId: id,
  shelfTitle: title,
  storeId: store.id,
  productsCount: products.length,
  ...(index !== undefined && {position: index + 1}),
});

const getProductSource = ({shelf, index}: CardPress) => ({
  source: 'pharmacy_shelf',
  sourceType: shelf.title,
  position: index + 1,
});

const add = (press: CardPress): Effects =>
  publicProductOperationApi.addOne(press.product, getProductSource(press), getProductSource(press));

const confirmDelivery = (press: CardPress): Effects =>
  makeAsyncAlertEffect({
    title: t('alert.title'),
    message: t('alert.description'),
    buttons: [
      {text: t('alert.buttonNo'), style: 'cancel'},
      {text: t('alert.buttonYes'), resultMsgType: msgs.ADD_CONFIRMED.type, payload: press},
    ],
  });

export const update = makeUpdate<State, Msg, ShelvesEnv>({
  VIEW_ALL_PRODUCTS_PRESSED: (state, shelf, {flags}) =>
    pair(updateSelectedShelfState(state, shelf), [
      trackProductShelfClicked(getShelfEventData(shelf)),
      makeAnswerEffect({id: shelf.store.id}, flags.selectPharmacy),
    ]),

  PRODUCT_CARD_PRESSED: (state, {product, shelf, index}) =>
    pair(updateSelectedShelfState(state, shelf), [
      trackProductShelfClicked({...getShelfEventData(shelf), productSku: product.sku}),
      publicProductOperationApi.navigateProducts({
        product,
        analyticParams: {index, source: 'collection_shelf', sourceIdentifier: {shelf: shelf.title}},
      }),
    ]),

  SHELF_RENDERED: (state, {shelf, index}) =>
    state.seenShelves.includes(shelf.id)
      ? next(state)
      : pair(
          {...state, seenShelves: [...state.seenShelves, shelf.id]},
          trackProductShelfViewed(getShelfEventData(shelf, index)),
        ),

  ADD_ONE_PRODUCT_PRESSED: (state, press, env) =>
    pair(
      updateSelectedShelfState(state, press.shelf),
      wouldEndPickup(press.product, env) ? confirmDelivery(press) : add(press),
    ),
  ADD_CONFIRMED: (state, press) => pair(state, add(press)),

  REMOVE_ONE_PRODUCT_PRESSED: (state, press) =>
    pair(
      updateSelectedShelfState(state, press.shelf),
      publicProductOperationApi.removePacks(press.product, getProductSource(press)),
    ),
});
