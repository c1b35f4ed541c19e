import {raffle} from './ids';
import {selectPublicState} from './state';
import {init, update} from './update';

export const moduleDefinition = raffle.define({init, update, selector: selectPublicState});
