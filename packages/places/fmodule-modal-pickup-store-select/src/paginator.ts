import type {Env} from '@lmco/core-runtime';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {getPickupArea} from '@lmco/smodule-pickup-city-select';
import {makePaginator} from '@lmco/utils-paginator';
import type {Flags} from './ids';
import {NEAREST_CITY_ID_NUMBER} from './ids';
import {msgs} from './messages';
import type {PickupStoresAnswer} from './server';
import {PickupStoresHttpSchema} from './server';

const PER_PAGE = 30;

type StoreQuery = Pick<
  Flags,
  'isNeedNearest' | 'cityIdConst' | 'retailerId' | 'shipAddress' | 'filterUUID' | 'shippingMethod'
>;

/** Parameters of the request, without the page number. */
export const buildParams = ({
  isNeedNearest = false,
  cityIdConst = NEAREST_CITY_ID_NUMBER,
  retailerId,
  shipAddress: {lat, lon},
  filterUUID,
  shippingMethod = 'pickup',
}: StoreQuery) => ({
  retailerId,
  lat,
  lon,
  shippingMethod,
  filterUUID,
  ...getPickupArea(isNeedNearest ? NEAREST_CITY_ID_NUMBER : cityIdConst),
});

export type PickupStoresParams = ReturnType<typeof buildParams>;

export const makeStoresPaginator = (env: Pick<Env, 'id'>, requestId: string, params: PickupStoresParams) =>
  makePaginator<PickupStoresAnswer, PickupStoresAnswer>({
    mergePage: (page, loaded) => (loaded ? {...page, stores: [...loaded.stores, ...page.stores]} : page),
    makeRequestEffect: loaded => ({
      requestId,
      effect: publicHttpApi.get({
        path: Paths.Stores.forModalPickup({
          ...params,
          vertical: 'all',
          perPage: PER_PAGE,
          page: loaded?.meta.nextPage || 1,
        }),
        schema: PickupStoresHttpSchema,
        requestId,
        extra: requestId,
        invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_STORES.type},
      }),
    }),
    makeCancelEffect: () => publicHttpApi.abort(requestId),
    // An empty list of stores is a valid response, and is reported to analytics.
    isEmpty: () => false,
    isFull: page => page.meta.nextPage === null,
  });
