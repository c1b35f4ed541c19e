export {CheckoutLoyaltyAccrualsInfo, OrderLoyaltyAccrualsInfo} from './src/views/accruals-info';
