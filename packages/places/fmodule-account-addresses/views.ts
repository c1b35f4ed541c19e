export {AddressDetailsDialog} from './src/views/address-details-screen';
export {Header as AddressModalHeader} from './src/views/header';
export {useLossesWarningOnCheckout} from './src/views/lose-store-warning-modal';
export {useConfirmAddressChanging} from './src/views/use-confirm-address-changing';
export {useDeleteAddress} from './src/views/use-delete-address';
