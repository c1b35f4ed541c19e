export {PLRetailerAccrualsBanner} from './src/views/cart-banner';
export {PLRetailerOrderAccruals} from './src/views/order-accruals';
