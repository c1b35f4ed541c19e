import {referralProgram} from './ids';
import {init, update} from './update';

export const moduleDefinition = referralProgram.define({init, update});
