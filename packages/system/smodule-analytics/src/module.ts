import {analytics} from './ids';
import {init, update} from './update';

export const moduleDefinition = analytics.define({init, update});
