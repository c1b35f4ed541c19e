export {EditButton} from './src/views/edit-button';
export {OrderScreenComponent} from './src/views/order-screen';
export {ReceiptModal} from './src/views/receipt-modal';
export {useMask, useOrderScreenParams} from './src/views/use-order-screen-params';
export {OrderShipmentDescription} from './src/views/where-block';
