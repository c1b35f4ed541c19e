import {pickupAlert} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = pickupAlert.define({init, update, onDispose});
