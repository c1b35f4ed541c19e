/*
 * Defines the module of PreAssembledCart from its init and update.
 */
import {PreAssembledCart} from './ids';
import {init, update} from './update';

export const moduleDefinition = PreAssembledCart.define({init, update});
