import './handlers';
import {stockChanges} from './ids';
import {init, update} from './update';

export const moduleDefinition = stockChanges.define({init, update});
