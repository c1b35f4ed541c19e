import {permissionsTracker} from './ids';
import {init, update} from './update';

export const moduleDefinition = permissionsTracker.define({init, update});
