import type {Effects, ModuleId} from '@lmco/core-runtime';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {key, ORDER_TIPS_SCREEN_NAME} from './ids';
import {msgs} from './messages';
import {ShippingPartnersHttpSchema} from './server';

export const makeFetchShippingPartnersEffect = ({
  shipmentNumber,
  moduleId,
}: {
  readonly shipmentNumber: string;
  readonly moduleId: ModuleId<unknown>;
}): Effects =>
  publicHttpApi.get({
    path: Paths.PostOrdering.ShippingPerformers(shipmentNumber),
    schema: ShippingPartnersHttpSchema,
    queryOptions: {useCache: true},
    invoker: {moduleId, resultMsg: msgs.shippingPartnersReceived.type},
  });

export const navigateToOrdersTipsScreen = ({
  orderNumber,
  instanceID,
  source: analyticsSource,
}: {
  readonly orderNumber: string;
  readonly instanceID: string;
  readonly source: string;
}): Effects =>
  makeNavigateEffect({
    name: ORDER_TIPS_SCREEN_NAME,
    key,
    params: {orderNumber, analyticsSource, instanceID},
  });
