import {orderInfo} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = orderInfo.define({init, update, onDispose});
