import './handlers';
import {torvenServices} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = torvenServices.define({init, update, onDispose});
