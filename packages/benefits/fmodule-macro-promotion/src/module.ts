import {macroPromotion} from './ids';
import {init, update} from './update';

export const moduleDefinition = macroPromotion.define({init, update});
