import {pickupStoreSelect} from './ids';
import {init, update} from './update';

export const moduleDefinition = pickupStoreSelect.define({init, update});
