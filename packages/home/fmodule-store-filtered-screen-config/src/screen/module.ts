import {configuredScreen} from '../ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = configuredScreen.define({init, update, onDispose});
