import {threeDSecure} from './ids';
import {initHandler, onDispose, updateHandler} from './update';

export const moduleDefinition = threeDSecure.define({init: initHandler, update: updateHandler, onDispose});
