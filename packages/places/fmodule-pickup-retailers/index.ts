export {retailersEventsCreator} from './src/events';
export type {Flags as PickupRetailersFlags} from './src/ids';
export {
  ALCOHOL_FILTER_CODE,
  definitionId,
  PICKUP_FILTERED_STORES,
  PICKUP_STORE_SCREEN,
  SALE_ALCOHOL_FILTER_CODE,
} from './src/ids';
