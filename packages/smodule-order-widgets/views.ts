export {useDepricatedOrderWidgetsState, useOrderWidgetsState} from './src/use-order-widgets';
