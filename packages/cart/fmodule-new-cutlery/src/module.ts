import './handlers';
import {cutlery} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = cutlery.define({init, update, onDispose});
