export {FastRefundEntryPoint, OrderRefunds} from './src/views/order-refunds';
export {RefundDetails} from './src/views/refund-details';
export {RefundItem} from './src/views/refund-item';
export {EmptyListComponent, RefundsHeader, RefundsList} from './src/views/refunds-list';
