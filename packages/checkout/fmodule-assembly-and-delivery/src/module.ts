import {assemblyAndDelivery} from './ids';
import {init, update} from './update';

export const moduleDefinition = assemblyAndDelivery.define({init, update});
