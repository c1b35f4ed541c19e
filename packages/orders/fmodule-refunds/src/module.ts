import {refunds} from './ids';
import {init, update} from './update';

export const moduleDefinition = refunds.define({init, update});
