import './handlers';
import {favorites} from './ids';
import {selectPublicState} from './state';
import {init, update} from './update';

export const moduleDefinition = favorites.define({init, update, selector: selectPublicState});
