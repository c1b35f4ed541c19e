export {ChangeShippingRateStack} from './src/views/change-shipping-rate-stack';
