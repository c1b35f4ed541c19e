import {b2bProfile} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = b2bProfile.define({init, update, onDispose});
