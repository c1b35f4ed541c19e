export {
  accountAddressesPublicApi,
  checkAccountAddressesEnabled,
  createAccountAddressesService,
  makeSharedAccountAddress,
  spawnAccountAddressesModule,
  spawnAccountAddressesModuleOptionally,
  withSavedDetails,
} from './src/api';
export {composeAddressDetailsString} from './src/details';
export {
  ADDRESS_DETAILS_SCREEN,
  ADDRESS_LIST_SCREEN,
  accountAddresses,
  instanceModuleId,
  LOSE_STORE_MODAL,
  LOSSES_ON_CHECKOUT_MODAL,
  moduleId,
  uniqId,
} from './src/ids';
export {selectLoseStoreWarning, selectLossesWarning} from './src/losses';
export type {Msg as AccountAddressesMsg} from './src/messages';
export {
  makeCancelLoseStore,
  makeChooseAddress,
  makeConfirmLoseStore,
  makeDeleteAddress,
  msgs,
} from './src/messages';
export type {AccountAddress, AddressDetails, DetailField, ListedAddress} from './src/records';
export {convertAddressToShipAddress, isBaseAddressMatch} from './src/records';
export type {Draft, LoadedState, State as AccountAddressesState} from './src/state';
export {canDeleteAddress, EStateType, isLoaded, selectAddressList, selectCurrentAddress} from './src/state';
export type {AddressTag} from './src/tags';
