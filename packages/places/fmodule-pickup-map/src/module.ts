import './handlers';
import {pickupMap} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = pickupMap.define({init, update, onDispose});
