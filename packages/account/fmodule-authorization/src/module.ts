import './handlers';
import {authorization} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = authorization.define({init, update, onDispose});
