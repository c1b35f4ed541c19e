import {olvaPrimeInfo} from './ids';
import {selectPublicState} from './state';
import {init, update} from './update';

export const moduleDefinition = olvaPrimeInfo.define({init, update, selector: selectPublicState});
