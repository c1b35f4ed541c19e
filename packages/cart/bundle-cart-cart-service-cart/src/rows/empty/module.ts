import {emptyCart} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = emptyCart.define({init, update, onDispose});
