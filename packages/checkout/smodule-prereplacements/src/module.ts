import {prereplacements} from './ids';
import {init, update} from './update';

export const moduleDefinition = prereplacements.define({init, update});
