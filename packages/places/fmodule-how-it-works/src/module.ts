import {howItWorks} from './ids';
import {init, update} from './update';

export const moduleDefinition = howItWorks.define({init, update});
