import './handlers';
import {checker} from './ids';
import {init, update} from './update';

export const moduleDefinition = checker.define({init, update});
