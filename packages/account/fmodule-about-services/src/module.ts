import {aboutServices} from './ids';
import {init, update} from './update';

export const moduleDefinition = aboutServices.define({init, update});
