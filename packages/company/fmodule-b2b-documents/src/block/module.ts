import {orderDocuments} from './ids';
import {init, update} from './update';

export const moduleDefinition = orderDocuments.define({init, update});
