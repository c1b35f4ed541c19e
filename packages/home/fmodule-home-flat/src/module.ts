import {homeFlat} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = homeFlat.define({init, update, onDispose});
