/*
 * Joins `init` and `update` to the `orderTips` definition.
 */
import {orderTips} from './ids';
import {init, update} from './update';

export const moduleDefinition = orderTips.define({init, update});
