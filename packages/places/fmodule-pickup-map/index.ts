export {getFormattedDistance} from '@lmco/utils-formatters';
export {ALCOHOL_FILTER_CODE, definitionId, PICKUP_MAP, SALE_ALCOHOL_FILTER_CODE} from './src/ids';
export {StoresForMapResponseHttpSchema} from './src/server';
