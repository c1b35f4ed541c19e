import {leadForm} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = leadForm.define({init, update, onDispose});
