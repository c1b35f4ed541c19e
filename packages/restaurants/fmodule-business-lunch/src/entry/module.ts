import {comboEntrypoint} from '../ids';
import {init, update} from './update';

export const moduleDefinition = comboEntrypoint.define({init, update});
