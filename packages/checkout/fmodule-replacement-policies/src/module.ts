import {replacementPolicies} from './ids';
import {init, update} from './update';

export const moduleDefinition = replacementPolicies.define({init, update});
