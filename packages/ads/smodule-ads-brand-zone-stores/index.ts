export {
  publicBrandZoneStoresApi,
  selectStoresWithBrandZoneFromEnv,
  selectStoresWithBrandZoneFromStateProvider,
  spawnAdsBrandZoneStoresModule,
} from './src/api';
export {instanceModuleId} from './src/ids';
