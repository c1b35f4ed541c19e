import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {toNotNanNumberOrZero} from '@lmco/core-utils';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import type {Flags} from './ids';
import {ALCOHOL_FILTER_CODE, SALE_ALCOHOL_FILTER_CODE} from './ids';
import {msgs} from './messages';
import {MapLabelsHttpSchema, StoresForMapResponseHttpSchema} from './server';
import type {State} from './state';

const PICKUP = 'pickup';

const CATEGORIES_WITHOUT_FILTERS: ReadonlySet<string | undefined> = new Set([
  ALCOHOL_FILTER_CODE,
  SALE_ALCOHOL_FILTER_CODE,
]);

const isRetailer = (retailerId: Flags['retailerId']): retailerId is number | string =>
  retailerId !== undefined && retailerId !== null;

/** Requests the filters for the map. There are none if the map is limited to one retailer or category. */
export const fetchLabels = ({id, flags}: Env<Flags>): Effects =>
  isRetailer(flags.retailerId) || CATEGORIES_WITHOUT_FILTERS.has(flags.activeLabelCode)
    ? none()
    : publicHttpApi.get({
        path: Paths.pickupRetailers.getNearestRetailers({
          withNearestStore: false,
          lat: flags.shipAddress.lat,
          lon: flags.shipAddress.lon,
          withLabels: true,
          radius: -1,
          shippingMethod: PICKUP,
        }),
        schema: MapLabelsHttpSchema,
        requestId: `${id}/labels`,
        invoker: {moduleId: id, resultMsg: msgs.FINISH_LOADING_LABELS.type},
      });

type Query = NonNullable<State['lastQueryParams']>;

const pathOf = ({geoRect, retailerId}: Query, activeLabelCode: string | undefined) =>
  isRetailer(retailerId)
    ? Paths.Stores.retailerStoresForMap(geoRect, PICKUP, [toNotNanNumberOrZero(retailerId)])
    : Paths.Stores.storesForMap(geoRect, PICKUP, activeLabelCode || undefined);

type StoresMsg = typeof msgs.FINISH_LOADING.type | typeof msgs.storesAroundFound.type;

/** Replaces the previous request. */
export const fetchStores = (
  {moduleId, activeLabelCode, request}: State,
  query: Query,
  resultMsg: StoresMsg = msgs.FINISH_LOADING.type,
): Effects => [
  publicHttpApi.abort(moduleId),
  publicHttpApi.get({
    path: pathOf(query, activeLabelCode),
    schema: StoresForMapResponseHttpSchema,
    requestId: moduleId,
    extra: request,
    invoker: {moduleId, resultMsg},
  }),
];

/** Degrees of latitude, about ten kilometres. Customers don't travel further for an order. */
const SEARCH_RADIUS_DEGREES = 0.09;

/** Requests stores in a larger area than the one that is visible at first. */
export const fetchStoresAround = (state: State, retailerId: Query['retailerId']): Effects => {
  const {lat, lon} = state.shipAddress;
  const width = SEARCH_RADIUS_DEGREES / Math.cos((lat * Math.PI) / 180);
  const geoRect = {
    northEastPoint: {lat: lat + SEARCH_RADIUS_DEGREES, lon: lon + width},
    southWestPoint: {lat: lat - SEARCH_RADIUS_DEGREES, lon: lon - width},
  };
  return fetchStores(state, {geoRect, retailerId}, msgs.storesAroundFound.type);
};
