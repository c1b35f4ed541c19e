import {waitForOlvaPrime} from './ids';
import {init, update} from './update';

export const moduleDefinition = waitForOlvaPrime.define({init, update});
