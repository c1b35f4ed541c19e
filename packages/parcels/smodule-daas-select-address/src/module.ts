import {daas} from './ids';
import {init, update} from './update';

export const moduleDefinition = daas.define({init, update});
