import {productCustomInput} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = productCustomInput.define({init, update, onDispose});
