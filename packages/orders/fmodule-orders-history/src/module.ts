import {ordersHistory} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = ordersHistory.define({init, update, onDispose});
