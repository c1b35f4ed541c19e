import {lxOru} from './ids';
import {init, update} from './update';

export const moduleDefinition = lxOru.define({init, update});
