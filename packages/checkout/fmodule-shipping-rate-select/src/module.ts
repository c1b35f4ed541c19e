import {shippingRateSelect} from './ids';
import {init, update} from './update';

export const moduleDefinition = shippingRateSelect.define({init, update});
