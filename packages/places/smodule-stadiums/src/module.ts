import {stadiums} from './ids';
import {selectPublicState} from './state';
import {init, update} from './update';

export const moduleDefinition = stadiums.define({init, update, selector: selectPublicState});
