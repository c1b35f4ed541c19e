import {productsFeedback} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = productsFeedback.define({init, update, onDispose});
