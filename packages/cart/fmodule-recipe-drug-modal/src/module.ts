import {recipeDrugModal} from './ids';
import {init, onDispose, update} from './update';

export {makeNavigateToRetailerSelect, makeNavigateToStoreSelect} from './next-screens';
export {makeFetchRetailers, makeFetchStores} from './requests';
export const moduleDefinition = recipeDrugModal.define({init, update, onDispose});
