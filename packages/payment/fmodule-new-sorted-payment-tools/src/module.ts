import {sortedPaymentTools} from './ids';
import {init, update} from './update';

export const moduleDefinition = sortedPaymentTools.define({init, update});
