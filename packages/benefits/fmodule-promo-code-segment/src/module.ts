import {promoCodeSegment} from './ids';
import {init, update} from './update';

export const moduleDefinition = promoCodeSegment.define({init, update});
