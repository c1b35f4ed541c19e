import {notifications} from './ids';
import {init, update} from './update';

export const moduleDefinition = notifications.define({init, update});
