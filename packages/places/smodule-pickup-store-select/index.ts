export {
  createDeprecatedPickupStoreSelectApi,
  makePickupStoreSelectModule,
  publicPickupStoreSelectApi,
  spawnPickupStoreSelect,
} from './src/api';
export type {PickupStoreSelection} from './src/ids';
export {instanceModuleId} from './src/ids';
export {createSavedPickupStoreIdRepository} from './src/saved-pickup-store-id';
