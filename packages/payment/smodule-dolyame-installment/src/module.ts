import {installments} from './ids';
import {init, update} from './update';
import './handlers';

export const moduleDefinition = installments.define({init, update});
