import {deliveryForBonuses} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = deliveryForBonuses.define({init, update, onDispose});
