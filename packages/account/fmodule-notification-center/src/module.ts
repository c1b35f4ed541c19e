import {notificationCenter} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = notificationCenter.define({init, onDispose, update});
