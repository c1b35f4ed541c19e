export {deprecatedStoresMapPublicApi, storesMapPublicApi} from './src/api';
export {instanceModuleId as storesMapInstanceModuleId} from './src/ids';
export {includesZooLabelCode, ZOO_STORE_LABEL_CODE} from './src/labels';
export type {MapFilter, RetailerForMap, StoreForMap} from './src/map';
export {convertStoreCategoriesToMapFilters, jobFiltersWhiteList, mapStoresToMarkers} from './src/map';
