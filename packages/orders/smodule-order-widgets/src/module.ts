import {orderWidgets} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = orderWidgets.define({init, update, onDispose});
