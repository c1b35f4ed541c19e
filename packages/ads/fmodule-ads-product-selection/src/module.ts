import {productSelection} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = productSelection.define({init, update, onDispose});
