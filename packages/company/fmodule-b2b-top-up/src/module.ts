import {topUp} from './ids';
import {init, update} from './update';

export const moduleDefinition = topUp.define({init, update});
