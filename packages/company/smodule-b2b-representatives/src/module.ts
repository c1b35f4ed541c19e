import {representatives} from './ids';
import {init, update} from './update';

export const moduleDefinition = representatives.define({init, update});
