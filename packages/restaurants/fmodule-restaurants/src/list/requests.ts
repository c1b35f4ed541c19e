import type {Effects} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {
  RestaurantSelectionListResponseHttpSchema,
  RestaurantsPopularProductsResponseHttpSchema,
  RestaurantsRatingResponseHttpSchema,
} from '@lmco/utils-restaurants';
import {msgs} from './messages';

const ratingRequest = (moduleId: string): string => `${moduleId}-rating`;
const selectionsRequest = (moduleId: string): string => `${moduleId}-selections`;

export const makeFetchRestaurantsSelectionListEffect = (
  moduleId: string,
  address: ShipAddress | null,
): Effects => [
  // What is picked for a former address must not come last.
  publicHttpApi.abort(selectionsRequest(moduleId)),
  publicHttpApi.get({
    path: Paths.RestaurantsSelectionsList(address ?? {lat: 0, lon: 0}),
    schema: RestaurantSelectionListResponseHttpSchema,
    requestId: selectionsRequest(moduleId),
    invoker: {moduleId, resultMsg: msgs.RECEIVE_RESTAURANTS_SELECTION_LIST.type},
  }),
];

/** The newest request asks for all of the list: the answer takes the place of the former one. */
export const makeFetchRatingEffect = (moduleId: string, ids: readonly string[]): Effects => [
  publicHttpApi.abort(ratingRequest(moduleId)),
  publicHttpApi.get({
    path: Paths.RestaurantsRating(ids),
    schema: RestaurantsRatingResponseHttpSchema,
    requestId: ratingRequest(moduleId),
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
