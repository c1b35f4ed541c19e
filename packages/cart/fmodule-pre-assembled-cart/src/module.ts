import {PreAssembledCart} from './ids';
import {init, update} from './update';
import './handlers';

export const moduleDefinition = PreAssembledCart.define({init, update});
