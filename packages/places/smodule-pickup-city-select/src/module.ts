import {pickupCity} from './ids';
import {init, update} from './update';

export const moduleDefinition = pickupCity.define({init, update});
