import {companyEdm} from './ids';
import {init, update} from './update';

export const moduleDefinition = companyEdm.define({init, update});
