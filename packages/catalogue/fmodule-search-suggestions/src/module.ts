/*
 * Joins the functions of `./update` into the definition that is loaded lazily.
 */
import {suggestions} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = suggestions.define({init, update, onDispose});
