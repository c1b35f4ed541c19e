import {entryPoints} from './ids';
import {selectPublicState} from './state';
import {init, onDispose, update} from './update';

export const moduleDefinition = entryPoints.define({init, update, onDispose, selector: selectPublicState});
