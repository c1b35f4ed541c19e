export {handleCancelOrder} from './src/api';
export {ORDER_CANCELLATION_COMMENT_SCREEN, ORDER_CANCELLATION_REASONS_SCREEN} from './src/ids';
