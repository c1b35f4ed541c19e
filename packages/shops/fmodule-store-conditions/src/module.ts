import {storeConditions} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = storeConditions.define({init, update, onDispose});
