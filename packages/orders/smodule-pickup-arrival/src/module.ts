import {hereICome} from './ids';
import {init, update} from './update';

export const moduleDefinition = hereICome.define({init, update});
