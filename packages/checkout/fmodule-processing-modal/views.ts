export {CheckoutProcessingModal} from './src/views/processing-modal';
