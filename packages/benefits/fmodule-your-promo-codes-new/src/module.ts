import {yourPromoCodes} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = yourPromoCodes.define({init, update, onDispose});
