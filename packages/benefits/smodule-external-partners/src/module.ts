import {externalPartners} from './ids';
import {init, update} from './update';

export const moduleDefinition = externalPartners.define({init, update});
