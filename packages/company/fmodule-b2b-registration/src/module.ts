import {registration} from './ids';
import {init, update} from './update';

export const moduleDefinition = registration.define({init, update});
