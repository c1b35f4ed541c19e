import {search} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = search.define({init, update, onDispose});
