import {cartAdditionalOrders} from './ids';
import {init, update} from './update';

export const moduleDefinition = cartAdditionalOrders.define({init, update});
