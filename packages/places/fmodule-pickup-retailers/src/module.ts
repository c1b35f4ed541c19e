/*
 * Joins the start, message handling and cleanup of the retailer list into one definition.
 */
import {pickupRetailers} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = pickupRetailers.define({init, update, onDispose});
