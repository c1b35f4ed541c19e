export {collectOrder, collectOrders} from './src/collect';
export type {OrdersContainer} from './src/container';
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
export type {OrderHandlers} from './src/handlers';
export {getOrderHandlers} from './src/handlers';
export {
  createGetPreviousOrderQuery,
  createOrderQuery,
  createPreviousOrderUseCase,
  ORDER_QUERY_KEY,
} from './src/queries';
export type {OrderRepository, RepositoryShipment} from './src/repository';
export {createOrderRepository} from './src/repository';
export {askPreviousOrder, askPreviousOrderAnew, isOwnOrder} from './src/shared';
