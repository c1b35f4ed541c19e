import {promoCodeInfo} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = promoCodeInfo.define({init, update, onDispose});
