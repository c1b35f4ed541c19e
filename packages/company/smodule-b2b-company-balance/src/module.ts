import {companyBalance} from './ids';
import {init, update} from './update';

export const moduleDefinition = companyBalance.define({init, update});
