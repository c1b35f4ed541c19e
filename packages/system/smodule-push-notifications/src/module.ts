import {pushNotifications} from './ids';
import {init, update} from './update';

export const moduleDefinition = pushNotifications.define({init, update});
