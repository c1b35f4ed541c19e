/*
 * Builds the two effects with which an instance starts: the request for the partners and the
 * navigation to the screen.
 */
import type {Effects, ModuleId} from '@lmco/core-runtime';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {OrderTipsFlags} from './ids';
import {key, ORDER_TIPS_SCREEN_NAME} from './ids';
import {msgs} from './messages';
import {ShippingPartnersHttpSchema} from './server';

export const makeFetchShippingPartnersEffect = ({
  shipmentNumber,
  moduleId,
}: {
  readonly shipmentNumber: string;
  /**
   * The answer comes back to this instance as `shippingPartnersReceived`, whether the request
   * succeeded or failed.
   */
  readonly moduleId: ModuleId<unknown>;
}): Effects =>
  publicHttpApi.get({
    path: Paths.PostOrdering.ShippingPerformers(shipmentNumber),
    schema: ShippingPartnersHttpSchema,
    queryOptions: {useCache: true},
    invoker: {moduleId, resultMsg: msgs.shippingPartnersReceived.type},
  });

/**
 * `instanceID` ties the route to the running instance that holds the state.
 */
export const navigateToOrdersTipsScreen = (instanceID: string, flags: OrderTipsFlags): Effects =>
  makeNavigateEffect({
    name: ORDER_TIPS_SCREEN_NAME,
    key,
    params: {orderNumber: flags.order.number, analyticsSource: flags.source, instanceID, flags},
  });
