import {attribution} from './ids';
import {init, update} from './update';

export const moduleDefinition = attribution.define({init, update});
