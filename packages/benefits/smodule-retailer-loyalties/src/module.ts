import {retailerLoyalties} from './ids';
import {init, update} from './update';

export const moduleDefinition = retailerLoyalties.define({init, update});
