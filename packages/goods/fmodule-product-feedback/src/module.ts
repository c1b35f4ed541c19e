import {productFeedback} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = productFeedback.define({init, update, onDispose});
