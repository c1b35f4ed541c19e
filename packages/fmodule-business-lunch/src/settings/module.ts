import {comboSettings} from './ids';
import {init, update} from './update';

export const moduleDefinition = comboSettings.define({init, update});
