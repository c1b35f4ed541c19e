import {deliveryDates} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = deliveryDates.define({init, update, onDispose});
