import {termsLanding} from './ids';
import {init, update} from './update';

export const moduleDefinition = termsLanding.define({init, update});
