/*
 * Joins `init` and `update` into the module's definition, with `./handlers` loaded first.
 */
import './handlers';
import {productOperations} from './ids';
import {init, update} from './update';

export const moduleDefinition = productOperations.define({init, update});
