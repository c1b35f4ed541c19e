import type {Effects, Env} from '@lmco/core-runtime';
import {stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeSetItemEffect} from '@lmco/core-storage';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getSelectedCompanyIdFromEnv} from '@lmco/smodule-b2b-core';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getFirstCurrentShipment, getOrderShipmentNumber} from '@lmco/smodule-current-order';
import type {NavigationRootState, NavigationRoute} from '@lmco/smodule-navigation';
import {makeResetEffect, storeScreenName} from '@lmco/smodule-navigation';
import {OPENED_ORDER_KEY} from '../checkout/ids';
import type {OrderCompleteAnswer} from './server';
import {t} from './texts';

/** The main screen stays below the order, as the customer left it. */
export const createMainPageRootTabRoutesWithPreserveOldState = (
  root: NavigationRootState | undefined,
): readonly NavigationRoute[] => root?.routes.filter(({name}) => name === storeScreenName) ?? [];

type Flags = Readonly<Record<string, unknown>> & {readonly orderId: string};

const OpenedOrderSchema = z.object({orderId: z.string(), shipmentNumber: z.string(), openedAt: z.number()});

/** A browser gives up on a page that loads longer. */
const MAX_RELOAD_MS = 5 * 60_000;

/**
 * Back leads to the main screen, because the screens below the checkout belong to a cart that no longer
 * exists.
 */
const openOrder = (env: Env, key: string, flags: Flags): Effects => {
  const shared = {
    shipmentNumber: key,
    closeable: true,
    analyticsParams: {source: 'history_orders', sourceIdentifier: {empty: ''}},
    analyticsSource: 'checkout',
    cancelButtonClickedSource: 'checkout',
    repeatOrderAnalyticsSource: 'checkout',
    isB2bOrder: Boolean(getSelectedCompanyIdFromEnv(env)),
  };
  const route = {key, name: 'OrderScreen', params: {flags: {...shared, ...flags}}} as NavigationRoute;
  const routes = [...createMainPageRootTabRoutesWithPreserveOldState(env.navigationRootState), route];
  const opened = {orderId: flags.orderId, shipmentNumber: key, openedAt: env.currentTime};
  return [
    makeResetEffect({index: routes.length - 1, routes}),
    makeSetItemEffect({key: OPENED_ORDER_KEY, item: stringifyJSON(opened)}),
  ];
};

/**
 * If the customer reloads the checkout while the order is being placed, the old page may open the order before
 * the new page has loaded. The new page then still has the URL of the checkout, so it opens the same order.
 */
export const reopenOrder = (env: Env, stored: string | null): Effects | undefined => {
  const opened = z.readJSON(OpenedOrderSchema, stored);
  return opened && env.currentTime - opened.openedAt < MAX_RELOAD_MS
    ? openOrder(env, opened.shipmentNumber, {orderId: opened.orderId})
    : undefined;
};

/** Opens the screen of an order with the data that the server has just sent. */
export const makeNavigateToCompletedOrderEffect = ({
  env,
  response,
  order,
}: {
  readonly env: Env;
  readonly response: OrderCompleteAnswer;
  readonly order: CurrentOrder;
}): Effects => {
  const {number, shippingMethodKind, uuid, shipments} = response.order;
  const [first] = shipments;
  return openOrder(env, first?.number ?? getOrderShipmentNumber(order) ?? '', {
    orderId: number || order.number,
    isPickup: shippingMethodKind === EShippingMethodKind.PICKUP,
    order: {number, shippingMethodKind, uuid},
    shipment: first && {
      store: first.store,
      deliveryInfo: first.deliveryInfo,
      deliveryMap: first.deliveryMap,
      state: first.stateInfo.code,
      stateName: first.stateInfo.name,
      stateDescription: first.stateInfo.description,
      retailer: first.retailer,
      canCancel: Boolean(first.userActions.cancel),
      number: first.number,
      visibleNumber: first.visibleNumber,
      flowDeviationRisk: first.stateInfo.flowDeviationRisk,
      deliveryWindow: null,
    },
  });
};

/**
 * Opens the same screen without a response. It starts with the data of the checkout and requests the rest
 * itself.
 */
export const makeNavigateToOrderScreenEffect = (env: Env, order: CurrentOrder): Effects => {
  const first = getFirstCurrentShipment(order);
  const {number, shippingMethodKind, uuid} = order;
  return openOrder(env, first?.number ?? '', {
    orderId: number,
    isPickup: shippingMethodKind === EShippingMethodKind.PICKUP,
    order: {number, shippingMethodKind, uuid},
    shipment: {
      store: first?.store,
      deliveryInfo: first?.deliveryInfo,
      state: first?.state,
      retailer: first?.retailer,
      number: first?.number,
      visibleNumber: first?.visibleNumber,
      deliveryWindow: first?.deliveryWindow,
      deliveryMap: null,
      stateName: t('optimisticPostcheckoutStateName'),
      stateDescription: '',
      canCancel: false,
    },
  });
};
