export {
  useDepricatedOrderWidgetsState,
  useHasOrders,
  useIsOrdersRoomUncertain,
  useOrdersRoom,
  useOrderWidgetsState,
} from './src/use-order-widgets';
