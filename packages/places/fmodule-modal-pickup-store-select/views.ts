export {SelectStoreLineWrapper} from './src/views/select-store-line-wrapper';
export {useNavigateToPickupStoresModal} from './src/views/use-navigate-to-pickup-stores-modal';
