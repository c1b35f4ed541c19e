import {cashbackLadder} from './ids';
import {init, update} from './update';

export const moduleDefinition = cashbackLadder.define({init, update});
