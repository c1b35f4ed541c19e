import {thankYou} from './ids';
import {init, update} from './update';

export const moduleDefinition = thankYou.define({init, update});
