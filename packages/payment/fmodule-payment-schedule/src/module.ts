import {paymentSchedule} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = paymentSchedule.define({init, update, onDispose});
