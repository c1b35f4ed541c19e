import {ads} from './ids';
import {selector} from './state';
import {init, onDispose, update} from './update';

export const moduleDefinition = ads.define({init, update, onDispose, selector});
