import {b2bCore} from './ids';
import {getPublicState} from './state';
import {init, update} from './update';

export const moduleDefinition = b2bCore.define({init, update, selector: getPublicState});
