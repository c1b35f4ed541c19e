export {
  useDepricatedOrderWidgetsState,
  useHasOrders,
  useOrdersRoom,
  useOrderWidgetsState,
} from './src/use-order-widgets';
