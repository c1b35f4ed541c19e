export {ChangePhoneModal} from './src/views/change-phone-modal';
