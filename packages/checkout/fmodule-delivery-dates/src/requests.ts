import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import type {CurrentShipment} from '@lmco/smodule-current-order';
import {publicApi as publicOrderApi} from '@lmco/smodule-current-order';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {msgs} from './messages';
import type {ShippingRate} from './server';
import {FullShippingRatesResponseSchema, ShippingRateHttpResponseSchema} from './server';
import type {SlotViewType} from './state';

export const ratesRequestId = (moduleId: string): string => `${moduleId}/initial-shipping-rates`;
const tabRequestId = (moduleId: string, date: string): string => `${moduleId}/tabLoad/${date}`;

/** After this time the block offers a retry, because nothing can be ordered without a time slot. */
const REQUEST_TIMEOUT_MS = 15_000;

/** The list layouts need a few good time slots, the other layouts need all of them. */
const makeRatesRequest = (shipmentNumber: string, slotViewType: SlotViewType) => ({
  path: Paths.checkout.FullShippingRates(shipmentNumber, slotViewType.includes('list-options')),
  schema: FullShippingRatesResponseSchema,
  timeout: REQUEST_TIMEOUT_MS,
});

/** How long the checkout may take to open. */
const PRELOADED_TTL_MS = 3000;

/** Caches the response for the checkout that opens next. */
export const makePreloadFx = (shipmentNumber: string, slotViewType: SlotViewType): Effects =>
  publicHttpApi.get({
    ...makeRatesRequest(shipmentNumber, slotViewType),
    queryOptions: {ttl: PRELOADED_TTL_MS},
  });

export const makeGetInitialShippingRatesFx = (
  moduleId: string,
  shipmentNumber: string,
  slotViewType: SlotViewType,
  isAskedAhead = false,
): Effects => {
  const requestId = ratesRequestId(moduleId);
  return [
    publicHttpApi.abort(requestId),
    publicHttpApi.get({
      ...makeRatesRequest(shipmentNumber, slotViewType),
      queryOptions: {useCache: isAskedAhead, ttl: 0},
      requestId,
      invoker: {moduleId, resultMsg: msgs.InitialShippingRatesReceived.type},
    }),
  ];
};

export const makeGetDayFx = (moduleId: string, shipmentNumber: string, date: string): Effects => {
  const requestId = tabRequestId(moduleId, date);
  return [
    publicHttpApi.abort(requestId),
    publicHttpApi.get({
      path: Paths.checkout.ShippingRates(shipmentNumber, {date}),
      schema: ShippingRateHttpResponseSchema,
      requestId,
      extra: {date},
      invoker: {moduleId, resultMsg: msgs.CarouselTabLoaded.type},
    }),
  ];
};

export const makeAbortDaysFx = (moduleId: string, days: readonly {readonly date: string}[]): Effects =>
  days.map(({date}) => publicHttpApi.abort(tabRequestId(moduleId, date)));

/** An order may contain goods from several stores, which all arrive in the same time slot. */
export const makeUpdateDeliveryWindowFx = (
  moduleId: string,
  shipments: readonly CurrentShipment[] | undefined,
  {id, kind}: ShippingRate['deliveryWindow'],
): Effects =>
  shipments
    ? publicOrderApi.updateAttrs({
        attributes: {
          shipmentsAttributes: shipments.map(shipment => ({
            id: shipment.id,
            deliveryWindowId: id,
            deliveryWindowKind: kind,
          })),
        },
        caller: {id: moduleId, respondMsg: msgs.OrderDeliveryWindowUpdated.type},
      })
    : none();
