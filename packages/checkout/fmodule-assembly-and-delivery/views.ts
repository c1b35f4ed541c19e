export {DeliveryRateList} from './src/views/delivery-rate-list';
