export {EShippingMethodKind} from '@lmco/core-utils';
export {
  RetailerAppearanceSchema as DeprecatedRetailerAppearanceSchema,
  RetailerDTOSchema as DeprecatedRetailerDTOSchema,
  ShipmentRetailerSchema as DeprecatedShipmentRetailerSchema,
} from '@lmco/smodule-stores';
export {
  createDeprecatedApi,
  getChosenStoreFromEnv,
  getChosenStoreIdFromEnv,
  getCurrentStore,
  isLinkedStoreUnavailable,
  makeSharedChosenStore,
  publicChosenStoreApi,
  spawnChosenStore,
} from './src/api';
export {
  getChosenState,
  getChosenStoreObservable,
  getChosenStoreProps,
  selectStoreAfterCartMove,
  setSelectedStoreById,
} from './src/current-store';
export {setModuleDeps} from './src/deps';
export {instanceModuleId} from './src/ids';
export type {StoreSelection} from './src/messages';
export {makeNavigateToStoreDetails} from './src/navigation';
export {isStore, mapChosenStore} from './src/records';
export {
  getLastShipAddressFromEnv,
  getShippingMethodOf,
  isTheSameShippingAddress,
  isTheSameShippingMethod,
} from './src/shipping';
export type {PublicState} from './src/state';
export {
  isChoosingStore,
  isStoreSelectionProcessing,
  selectChosenStore,
  selectChosenStoreId,
  selectLastChosenStoreById,
} from './src/state';
export {
  createStoreDeliveryInfoUseCase,
  createStoresContainer,
  createStoreUseCase,
} from './src/store-use-case';
export {transferToStore} from './src/transfer';
