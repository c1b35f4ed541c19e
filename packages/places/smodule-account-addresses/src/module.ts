import './handlers';
import {accountAddresses} from './ids';
import {init, update} from './update';

export const moduleDefinition = accountAddresses.define({init, update});
