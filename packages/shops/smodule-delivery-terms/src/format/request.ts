import type {Result} from '@lmco/core-runtime';
import {makeErrRes, makeSucRes} from '@lmco/core-runtime';
import type {ShippingMethod} from '../types';

/** The cart or order that the terms are requested for. */
export type StoreConditionsRequestParams = {
  readonly storeId: number;
  /** Empty if the cart belongs to the cart service. */
  readonly orderNumber: string;
  readonly cartUuid?: string | undefined;
  readonly shippingMethod: ShippingMethod;
  readonly lat: number;
  readonly lon: number;
  /** In roubles. */
  readonly cartTotal: number;
};

type ConditionRequest = {
  readonly shippingMethod: string;
  readonly nextDeliveryType: 'NEAREST' | 'PROFIT';
  readonly includes: readonly ['PRICING'];
};

export type TermsRequestDocument = {
  readonly data: {
    readonly tenant: 'LUMECO';
    readonly storeId: string;
    readonly coordinates: {readonly lat: number; readonly lon: number};
    readonly orderNumber: string;
    readonly cartUuid: string | undefined;
    readonly currentShippingMethod: string;
    readonly cartWithItems: boolean;
    readonly conditions: readonly ConditionRequest[];
  };
};

type Options = {
  /** Also requests the time slot with the cheapest delivery. */
  readonly requestBetterSlot: boolean;
};

export const parseRequest = (
  {storeId, orderNumber, cartUuid, shippingMethod, lat, lon, cartTotal}: StoreConditionsRequestParams,
  {requestBetterSlot}: Options,
): Result<TermsRequestDocument, 'no-cart-params'> => {
  if (!cartUuid && !orderNumber) return makeErrRes('no-cart-params');
  const method = shippingMethod.toUpperCase();
  const makeConditionRequest = (
    nextDeliveryType: ConditionRequest['nextDeliveryType'],
  ): ConditionRequest => ({
    shippingMethod: method,
    nextDeliveryType,
    includes: ['PRICING'],
  });
  return makeSucRes({
    data: {
      tenant: 'LUMECO',
      storeId: String(storeId),
      coordinates: {lat, lon},
      orderNumber,
      cartUuid,
      currentShippingMethod: method,
      cartWithItems: cartTotal > 0,
      conditions: [
        makeConditionRequest('NEAREST'),
        ...(requestBetterSlot ? [makeConditionRequest('PROFIT')] : []),
      ],
    },
  });
};
