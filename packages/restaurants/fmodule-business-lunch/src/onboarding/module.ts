import {comboOnboarding} from './ids';
import {init, update} from './update';

export const moduleDefinition = comboOnboarding.define({init, update});
