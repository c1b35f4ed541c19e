import {multiSearch} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = multiSearch.define({init, update, onDispose});
