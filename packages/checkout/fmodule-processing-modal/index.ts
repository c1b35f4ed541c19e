export {checkoutProcessingModalApi} from './src/api';
export {CheckoutProcessingModalController} from './src/controller';
