import {additionalOrderProduct} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = additionalOrderProduct.define({init, update, onDispose});
