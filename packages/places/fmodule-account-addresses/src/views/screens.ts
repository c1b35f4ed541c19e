export {t} from '../texts';
export {AddressDetailsScreen} from './address-details-screen';
export {AddressListScreen} from './address-list-screen';
export {LoseStoreWarningModal, LossesOnCheckoutModal} from './lose-store-warning-modal';
