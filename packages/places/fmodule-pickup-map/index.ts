export {getFormattedDistance} from '@lmco/utils-formatters';
export type {ChosenOnMap, Flags as PickupMapFlags} from './src/ids';
export {ALCOHOL_FILTER_CODE, definitionId, PICKUP_MAP, SALE_ALCOHOL_FILTER_CODE} from './src/ids';
export type {StoresForMapAnswer} from './src/server';
export {StoresForMapResponseHttpSchema} from './src/server';
