import type {Effects, Env} from '@lmco/core-runtime';
import {StoreFiltersHttpSchema, StoreRatingsHttpSchema} from '@lmco/fmodule-store-filtered-screen';
import {Paths, publicHttpApi, STORES_V2_SHIPPING_METHODS} from '@lmco/smodule-http';
import {StoresHttpSchema} from '@lmco/smodule-stores';
import {PHARMACY_STORE_CODE} from '../codes';
import {getPharmacyGoodsPath, PharmacyGoodsHttpSchema} from '../server';
import {msgs} from './messages';
import type {State} from './state';

type Instance = Pick<Env, 'id'>;

// There are so few pharmacies that one page contains all of them.
const FAKE_PAGINATION_PAGE_NUMBER = 1;
const FAKE_PAGINATION_PER_PAGE = 200;

const SHIPPING_METHODS = {
  all: STORES_V2_SHIPPING_METHODS.COURIER_AND_PICKUP,
  byCourier: STORES_V2_SHIPPING_METHODS.COURIER,
  pickup: STORES_V2_SHIPPING_METHODS.PICKUP,
} as const;

const REQUESTS = ['filters', 'stores', 'goods', 'ratings'] as const;
const getRequestId = (part: (typeof REQUESTS)[number], {id}: Instance): string => `${id}-${part}`;

export const abortAll = (env: Instance): Effects =>
  REQUESTS.map(part => publicHttpApi.abort(getRequestId(part, env)));

export const makeFiltersRequestEffect = ({data}: State, env: Instance): Effects =>
  publicHttpApi.get({
    path: Paths.Stores.storeFilters(
      PHARMACY_STORE_CODE,
      STORES_V2_SHIPPING_METHODS.COURIER_NEW,
      data.shippingAddress,
    ),
    schema: StoreFiltersHttpSchema,
    requestId: getRequestId('filters', env),
    replacesPrevious: true,
    invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_FILTERS.type},
  });

export const makeV2StoresRequestEffect = ({data}: State, env: Instance): Effects =>
  publicHttpApi.get({
    path: Paths.Stores.storesByCategory({
      category: PHARMACY_STORE_CODE,
      point: data.shippingAddress,
      page: FAKE_PAGINATION_PAGE_NUMBER,
      perPage: FAKE_PAGINATION_PER_PAGE,
      shippingMethod: SHIPPING_METHODS[data.selectedFilterByDeliveryType],
      extraParams: data.filterState,
    }),
    schema: StoresHttpSchema,
    requestId: getRequestId('stores', env),
    replacesPrevious: true,
    invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_STORES.type},
  });

export const makeGoodsRequestEffect = ({data}: State, env: Instance): Effects =>
  publicHttpApi.get({
    path: getPharmacyGoodsPath(data.shippingAddress),
    schema: PharmacyGoodsHttpSchema,
    requestId: getRequestId('goods', env),
    replacesPrevious: true,
    invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_GOODS.type},
  });

export const makeRatingsRequestEffect = (storeIds: readonly number[], env: Instance): Effects =>
  publicHttpApi.get({
    path: Paths.Stores.storesRating(storeIds),
    schema: StoreRatingsHttpSchema,
    requestId: getRequestId('ratings', env),
    replacesPrevious: true,
    invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_RATING.type},
  });
