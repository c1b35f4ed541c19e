export {collectOrder, collectOrders} from './src/collect';
export {createOrdersContainer} from './src/container';
export {LineItemNotFoundError, PlaceOrderError, ShipmentNotFoundError} from './src/errors';
export {
  getLineItems,
  getProducts,
  getRetailerForShipment,
  getRetailers,
  getSelectedOptionsNames,
  getShipmentByLineItemId,
  getShipmentByNumber,
  shipmentStateSchema,
} from './src/getters';
export {getOrderHandlers} from './src/handlers';
export {
  createGetPreviousOrderQuery,
  createOrderQuery,
  createPreviousOrderUseCase,
  ORDER_QUERY_KEY,
} from './src/queries';
export type {OrderRepository} from './src/repository';
export {createOrderRepository} from './src/repository';
export {isOwnOrder, loadPreviousOrder, reloadPreviousOrder} from './src/shared';
