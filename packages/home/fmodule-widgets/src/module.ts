import {widgets} from './ids';
import {selectPublicState} from './state';
import {init, onDispose, update} from './update';

export const moduleDefinition = widgets.define({init, update, onDispose, selector: selectPublicState});
