import {comboOptions} from './ids';
import {init, update} from './update';

export const moduleDefinition = comboOptions.define({init, update});
