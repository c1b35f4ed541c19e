import {notificationConsents} from '../ids';
import {init, update} from './update';

export const moduleDefinition = notificationConsents.define({init, update});
