export type {CancelledShipment} from './src/api';
export {handleCancelOrder, openOrderCancellation} from './src/api';
export {ORDER_CANCELLATION_COMMENT_SCREEN, ORDER_CANCELLATION_REASONS_SCREEN} from './src/ids';
