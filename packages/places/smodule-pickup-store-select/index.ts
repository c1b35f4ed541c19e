export {
  createDeprecatedPickupStoreSelectApi,
  makePickupStoreSelectModule,
  publicPickupStoreSelectApi,
  spawnPickupStoreSelect,
} from './src/api';
export type {PickupStoreRequest, PickupStoreSelection} from './src/ids';
export {instanceModuleId} from './src/ids';
export type {SavedPickupStoreIdRepository} from './src/saved-pickup-store-id';
export {createSavedPickupStoreIdRepository} from './src/saved-pickup-store-id';
