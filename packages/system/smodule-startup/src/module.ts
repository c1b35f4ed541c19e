import {startup} from './ids';
import {init, update} from './update';

export const moduleDefinition = startup.define({init, update});
