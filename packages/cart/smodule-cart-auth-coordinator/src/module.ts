import './handlers';
import {coordinator} from './ids';
import {toPublicState} from './state';
import {init, update} from './update';

export const moduleDefinition = coordinator.define({init, update, selector: toPublicState});
