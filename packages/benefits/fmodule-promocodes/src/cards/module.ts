import {promoCodeCards} from '../ids';
import {init, update} from './update';

export const moduleDefinition = promoCodeCards.define({init, update});
