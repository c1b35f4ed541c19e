import {orderPolling} from './ids';
import {init, update} from './update';

export const moduleDefinition = orderPolling.define({init, update});
