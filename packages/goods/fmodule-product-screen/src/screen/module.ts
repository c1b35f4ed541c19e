import {productScreen} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = productScreen.define({init, update, onDispose});
