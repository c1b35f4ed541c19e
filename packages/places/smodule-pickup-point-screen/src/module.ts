import {pickupPointShops} from './ids';
import {init, update} from './update';

export const moduleDefinition = pickupPointShops.define({init, update});
