import './handlers';
import {unaskedWindows} from './ids';
import {init, update} from './update';

export const moduleDefinition = unaskedWindows.define({init, update});
