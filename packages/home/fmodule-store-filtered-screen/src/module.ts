import {storeFilteredScreen} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = storeFilteredScreen.define({init, update, onDispose});
