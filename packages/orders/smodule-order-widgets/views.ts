export {
  useDepricatedOrderWidgetsState,
  useHasOrders,
  useIsOrdersHeightUncertain,
  useOrderWidgetsState,
  useReservedOrdersHeight,
} from './src/use-order-widgets';
