import {pickupRetailers} from './ids';
import {init, update} from './update';

export const moduleDefinition = pickupRetailers.define({init, update});
