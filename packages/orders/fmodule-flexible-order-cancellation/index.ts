export {FLEXIBLE_ORDER_CANCELLATION_SCREEN} from './src/ids';
