export {checkoutProcessingModalApi} from './src/api';
export type {FlowStep, ModalStatus, SuccessFlow} from './src/controller';
export {CheckoutProcessingModalController} from './src/controller';
