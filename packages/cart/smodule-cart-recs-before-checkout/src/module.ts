import './handlers';
import {recsBeforeCheckout} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = recsBeforeCheckout.define({init, update, onDispose});
