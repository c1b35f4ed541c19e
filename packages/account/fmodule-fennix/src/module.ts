import {fennix} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = fennix.define({init, update, onDispose});
