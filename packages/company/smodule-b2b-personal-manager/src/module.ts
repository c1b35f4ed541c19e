import {personalManager} from './ids';
import {init, update} from './update';

export const moduleDefinition = personalManager.define({init, update});
