import {customerSegmentation} from './ids';
import {init, update} from './update';

export const moduleDefinition = customerSegmentation.define({init, update});
