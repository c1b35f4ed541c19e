import './handlers';
import {olvaPay} from './ids';
import {selectPublicState} from './state';
import {init, update} from './update';

export const moduleDefinition = olvaPay.define({init, update, selector: selectPublicState});
