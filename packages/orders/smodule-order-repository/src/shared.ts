import {createAtom} from '@lmco/core-models';
import {provideEnv} from '@lmco/core-runtime';
import {noop} from '@lmco/core-utils';
import {coreModule} from '@lmco/smodule-core-module';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import type {OrdersContainer} from './container';
import {createOrdersContainer} from './container';
import {getShipmentByNumber} from './getters';
import {getOrderHandlers} from './handlers';

let orders: OrdersContainer | undefined;

/** Returns the one instance of the app. It is created on first use. */
export const getOrders = (): OrdersContainer => {
  const {apiClient, errorHandlerService, authService, query} = coreModule.Services;
  orders ??= createOrdersContainer({
    currentOrderService: {getOrder: () => getCurrentOrderFromEnv(provideEnv('orders', undefined))},
    auth: authService,
    query,
    handlers: getOrderHandlers(errorHandlerService, apiClient, ErrorMonitor),
    createAtom,
    // The checkout validates its order by itself.
    createOrderValidator: noop,
  });
  return orders;
};

/** Preloads the customer's previous order. */
export const loadPreviousOrder = async (): Promise<void> => {
  await getOrders().previousOrderUseCase.previousOrderQuery().initialFetch();
};

/** Reloads the previous order, because another one is the last one now. */
export const reloadPreviousOrder = async (): Promise<void> => {
  await getOrders().previousOrderUseCase.previousOrderQuery().reload();
};

/**
 * Whether the customer has this order with this shipment. Rejects if the order belongs to another customer,
 * because the server doesn't return it.
 */
export const isOwnOrder = async (
  orderNumber: string,
  shipmentNumber: string | undefined,
): Promise<boolean> => {
  const order = await getOrders().getOrder(orderNumber, false);
  return shipmentNumber === undefined || getShipmentByNumber(order, shipmentNumber) !== undefined;
};
