import {currentOrder} from './ids';
import {init, update} from './update';

export const moduleDefinition = currentOrder.define({init, update});
