import {liveActivities} from './ids';
import {init, update} from './update';

export const moduleDefinition = liveActivities.define({init, update});
