import {jobScreen} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = jobScreen.define({init, update, onDispose});
