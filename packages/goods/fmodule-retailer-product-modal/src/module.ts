import {retailerProductModal} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = retailerProductModal.define({init, update, onDispose});
