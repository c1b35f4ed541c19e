import {flexibleOrderCancellation} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = flexibleOrderCancellation.define({init, update, onDispose});
