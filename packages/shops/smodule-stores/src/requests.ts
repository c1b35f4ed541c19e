import type {Invoker} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import {endpoint, publicHttpApi, withQuery} from '@lmco/smodule-http';
import {instanceId} from './ids';
import {msgs} from './messages';
import {getCoordinates, makeStoresPath} from './paths';
import type {StoreAnswer, StoresAnswer} from './server';
import {StoreHttpSchema, StoreIdsHttpSchema, StoresHttpSchema} from './server';

export const makeLoadStoresEffect = (moduleId: string, address: Point, isForced: boolean) =>
  publicHttpApi.get({
    path: makeStoresPath(address),
    schema: StoresHttpSchema,
    // A preload at the same time shares the response.
    queryOptions: {useCache: !isForced, ttl: 1000},
    extra: {address: getCoordinates(address)},
    invoker: {moduleId, resultMsg: msgs.FINISH_LOADING.type},
  });

export const makeLoadStoreIdsEffect = (address: Point) =>
  publicHttpApi.get({
    path: withQuery(endpoint`stores/ids`, getCoordinates(address)),
    schema: StoreIdsHttpSchema,
    extra: {address: getCoordinates(address)},
    invoker: {moduleId: instanceId, resultMsg: msgs.FINISH_LOADING_STORE_IDS.type},
  });

/** Loads the retailer's store for an address. There is at most one. */
export const makeLoadRetailerStoresEffect = <Extra>(
  {retailerId, address}: {readonly retailerId: string | number; readonly address: Point},
  extra: Extra,
  invoker: Invoker<HttpAnswer<StoresAnswer, NoInfer<Extra>>>,
) =>
  publicHttpApi.get({
    path: withQuery(endpoint`stores`, {...getCoordinates(address), retailerId}),
    schema: StoresHttpSchema,
    extra,
    invoker,
  });

/** Loads a single store, with its terms for an address. */
export const makeLoadStoreEffect = <Extra>(
  {
    storeId,
    address,
    shippingMethod,
  }: {
    readonly storeId: number;
    readonly address?: Point | null | undefined;
    readonly shippingMethod?: string;
  },
  extra: Extra,
  invoker: Invoker<HttpAnswer<StoreAnswer, NoInfer<Extra>>>,
) =>
  publicHttpApi.get({
    path: withQuery(endpoint`stores/${{storeId}}`, {...(address && getCoordinates(address)), shippingMethod}),
    schema: StoreHttpSchema,
    extra,
    invoker,
  });
