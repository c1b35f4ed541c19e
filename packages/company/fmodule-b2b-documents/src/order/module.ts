import {documentsOrder} from './ids';
import {init, update} from './update';

export const moduleDefinition = documentsOrder.define({init, update});
