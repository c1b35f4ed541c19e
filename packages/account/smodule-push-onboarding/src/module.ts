import {pushOnboarding} from './ids';
import {init, update} from './update';

export const moduleDefinition = pushOnboarding.define({init, update});
