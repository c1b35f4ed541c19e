import {checkAddress} from './ids';
import {init, update} from './update';

export const moduleDefinition = checkAddress.define({init, update});
