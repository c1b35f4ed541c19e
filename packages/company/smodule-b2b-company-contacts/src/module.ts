import {companyContacts} from './ids';
import {init, update} from './update';

export const moduleDefinition = companyContacts.define({init, update});
