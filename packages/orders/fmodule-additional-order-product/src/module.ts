import {additionalOrderProduct} from './ids';
import {init, update} from './update';

export const moduleDefinition = additionalOrderProduct.define({init, update});
