import {userDebt} from './ids';
import {init, update} from './update';

export const moduleDefinition = userDebt.define({init, update});
