import {pharmaciesScreen} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = pharmaciesScreen.define({init, update, onDispose});
