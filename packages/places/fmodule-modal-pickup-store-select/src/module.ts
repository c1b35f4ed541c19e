import {pickupStores} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = pickupStores.define({init, update, onDispose});
