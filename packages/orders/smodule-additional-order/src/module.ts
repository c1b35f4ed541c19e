import './handlers';
import {additionalOrder} from './ids';
import {init, update} from './update';

export const moduleDefinition = additionalOrder.define({init, update});
