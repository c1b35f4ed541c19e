import {orderCancellation} from './ids';
import {init, update} from './update';

export const moduleDefinition = orderCancellation.define({init, update});
