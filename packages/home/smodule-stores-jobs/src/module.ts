import {storesJobs} from './ids';
import {init, update} from './update';

export const moduleDefinition = storesJobs.define({init, update});
