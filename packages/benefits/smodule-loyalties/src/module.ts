import {loyalties} from './ids';
import {init, update} from './update';

export const moduleDefinition = loyalties.define({init, update});
