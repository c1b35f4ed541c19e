export {useDepricatedOrderWidgetsState, useOrdersRoom, useOrderWidgetsState} from './src/use-order-widgets';
