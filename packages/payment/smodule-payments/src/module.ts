import {payments} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = payments.define({init, update, onDispose});
