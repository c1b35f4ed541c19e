import type {Effects} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {
  RestaurantSelectionListResponseHttpSchema,
  RestaurantsPopularProductsResponseHttpSchema,
  RestaurantsRatingResponseHttpSchema,
} from '@lmco/utils-restaurants';
import {msgs} from './messages';

const getRatingRequestId = (moduleId: string): string => `${moduleId}-rating`;
const getSelectionsRequestId = (moduleId: string): string => `${moduleId}-selections`;

export const makeFetchRestaurantsSelectionListEffect = (
  moduleId: string,
  address: ShipAddress | null,
): Effects => [
  // A late response for a previous address must not overwrite the new one.
  publicHttpApi.abort(getSelectionsRequestId(moduleId)),
  publicHttpApi.get({
    path: Paths.RestaurantsSelectionsList(address ?? {lat: 0, lon: 0}),
    schema: RestaurantSelectionListResponseHttpSchema,
    requestId: getSelectionsRequestId(moduleId),
    invoker: {moduleId, resultMsg: msgs.RECEIVE_RESTAURANTS_SELECTION_LIST.type},
  }),
];

/** Requests the ratings of the whole list, because each response replaces the previous one. */
export const makeFetchRatingEffect = (moduleId: string, ids: readonly string[]): Effects => [
  publicHttpApi.abort(getRatingRequestId(moduleId)),
  publicHttpApi.get({
    path: Paths.RestaurantsRating(ids),
    schema: RestaurantsRatingResponseHttpSchema,
    requestId: getRatingRequestId(moduleId),
    invoker: {moduleId, resultMsg: msgs.RECEIVE_RATING.type},
  }),
];

export const makeFetchPopularProductsEffect = (moduleId: string, ids: readonly string[]): Effects =>
  publicHttpApi.get({
    path: Paths.RestaurantsPopularProducts(ids),
    schema: RestaurantsPopularProductsResponseHttpSchema,
    extra: ids,
    invoker: {moduleId, resultMsg: msgs.RECEIVE_POPULAR_PRODUCTS.type},
  });
