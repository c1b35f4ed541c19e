export {isPharmaciesFilter, PHARMACY_STORE_CODE} from './src/codes';
export type {PharmaciesFlags} from './src/screen/ids';
export {moduleId, PHARMACIES_SCREEN} from './src/screen/ids';
export {definitionId} from './src/shelves/ids';
