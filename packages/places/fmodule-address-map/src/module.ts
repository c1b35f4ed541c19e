import './handlers';
import {addressEntry} from './ids';
import {init, update} from './update';

export const moduleDefinition = addressEntry.define({init, update});
