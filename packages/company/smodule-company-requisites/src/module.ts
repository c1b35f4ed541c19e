import {companyRequisites} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = companyRequisites.define({init, update, onDispose});
