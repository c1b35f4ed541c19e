import type {Effects, Env} from '@lmco/core-runtime';
import type * as z from '@lmco/core-schema';
import type {ShipAddress} from '@lmco/core-utils';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {
  RestaurantMainCategoriesHttpSchema,
  RestaurantMenuHttpSchema,
  RestaurantResponseHttpSchema,
  RestaurantsListResponseHttpSchema,
} from '@lmco/utils-restaurants';
import {msgs} from './messages';

export type RestaurantAnswer = z.infer<typeof RestaurantResponseHttpSchema.shape>;
export type RestaurantsAnswer = z.infer<typeof RestaurantsListResponseHttpSchema.shape>;
export type MainCategoriesAnswer = z.infer<typeof RestaurantMainCategoriesHttpSchema.shape>;
export type MenuAnswer = z.infer<typeof RestaurantMenuHttpSchema.shape>;

export type RestaurantRequest = {readonly storeId: number; readonly isRefreshing: boolean};
export type MenuRequest = {readonly storeId: number; readonly mainCategoryId?: number | undefined};
/** `isForced` if the customer has pulled to refresh or pressed retry. */
export type MenuExtra = MenuRequest & {readonly isForced?: boolean};

type RequestingModule = Pick<Env, 'id'>;

/** Customers who come back within this time see everything at once, from the cache. */
const CACHE_TTL_MS = 5 * 60_000;

/** Requests the restaurant with the customer's latest order from it. */
export const requestRestaurant = (request: RestaurantRequest, {id: moduleId}: RequestingModule): Effects =>
  publicHttpApi.get({
    path: Paths.RestaurantById(request.storeId, {include: ['latest_order']}),
    schema: RestaurantResponseHttpSchema,
    extra: request,
    queryOptions: {useCache: !request.isRefreshing, ttl: CACHE_TTL_MS},
    invoker: {moduleId, resultMsg: msgs.restaurantLoaded.type},
  });

export const requestMainCategories = (
  storeId: number,
  {id: moduleId}: RequestingModule,
  isForced = false,
): Effects =>
  publicHttpApi.get({
    path: Paths.RestaurantMainCategories(storeId),
    schema: RestaurantMainCategoriesHttpSchema,
    extra: storeId,
    queryOptions: {useCache: !isForced, ttl: CACHE_TTL_MS},
    invoker: {moduleId, resultMsg: msgs.mainCategoriesLoaded.type},
  });

export const requestMenu = (
  request: MenuRequest,
  {id: moduleId}: RequestingModule,
  isForced = false,
): Effects =>
  publicHttpApi.get({
    path: Paths.RestaurantDepartments(request.storeId, {mainCategoryId: request.mainCategoryId}),
    schema: RestaurantMenuHttpSchema,
    extra: {...request, isForced},
    queryOptions: {useCache: !isForced, ttl: CACHE_TTL_MS},
    invoker: {moduleId, resultMsg: msgs.menuLoaded.type},
  });

export const requestRestaurantAtAddress = (
  address: ShipAddress,
  retailerId: string,
  {id: moduleId}: RequestingModule,
): Effects =>
  publicHttpApi.get({
    path: Paths.RestaurantsList({lat: address.lat, lon: address.lon, retailerId}),
    schema: RestaurantsListResponseHttpSchema,
    extra: address,
    // Both the drawn screen and the loaded restaurant start this request, in any order. The second one uses
    // the cache.
    queryOptions: {useCache: true},
    invoker: {moduleId, resultMsg: msgs.restaurantsAtAddressLoaded.type},
  });
