import './handlers';
import {popUps} from './ids';
import {init, update} from './update';

export const moduleDefinition = popUps.define({init, update});
