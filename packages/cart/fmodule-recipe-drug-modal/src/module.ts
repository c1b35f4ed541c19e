import {recipeDrugModal} from './ids';
import {init, onDispose, update} from './update';

export {makeFetchRetailers, makeFetchStores} from './requests';
export {makeNavigateToRetailerSelect, makeNavigateToStoreSelect} from './ways-on';
export const moduleDefinition = recipeDrugModal.define({init, update, onDispose});
