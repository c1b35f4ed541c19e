export {useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
export {EtaModalScreen} from './src/eta-modal/eta-modal-screen';
export {DeliveryTermsBar, EtaBlockWrapper} from './src/views/delivery-terms-bar';
export {DeliveryTermsHome} from './src/views/delivery-terms-home';
export {DeliveryTermsProgress} from './src/views/delivery-terms-progress';
export {DeliveryTermsHomeSkeleton, getDeliveryTermsHeight} from './src/views/delivery-terms-skeleton';
export {DeliveryTermsScreenWrapper, useSyncFocused} from './src/views/focus';
