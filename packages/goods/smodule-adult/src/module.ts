import './handlers';
import {adult} from './ids';
import {init, update} from './update';

export const moduleDefinition = adult.define({init, update});
