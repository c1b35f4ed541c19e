import {productMultiScreen} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = productMultiScreen.define({init, update, onDispose});
