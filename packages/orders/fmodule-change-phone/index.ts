export {openChangePhone} from './src/api';
export {
  CHANGE_PHONE_NUMBER_SCREEN,
  PHONE_NUMBER_EMPTY_LENGTH,
  PHONE_NUMBER_VALID_LENGTH,
} from './src/ids';
export {ChangePhoneNumberModule} from './src/module';
