import {yourPromoCodes} from './ids';
import {init, update} from './update';

export const moduleDefinition = yourPromoCodes.define({init, update});
