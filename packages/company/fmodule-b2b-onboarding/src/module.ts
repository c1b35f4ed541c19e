import {onboarding} from './ids';
import {init, update} from './update';

export const moduleDefinition = onboarding.define({init, update});
