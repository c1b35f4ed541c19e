export type {OrderCancellationFlags} from './src/ids';
export {FLEXIBLE_ORDER_CANCELLATION_SCREEN} from './src/ids';
