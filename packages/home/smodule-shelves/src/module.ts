import {shelves} from './ids';
import {selectPublicState} from './state';
import {init, update} from './update';

export const moduleDefinition = shelves.define({init, update, selector: selectPublicState});
