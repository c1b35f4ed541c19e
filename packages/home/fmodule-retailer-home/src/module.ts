import {retailerHome} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = retailerHome.define({init: env => init(env), update, onDispose});
