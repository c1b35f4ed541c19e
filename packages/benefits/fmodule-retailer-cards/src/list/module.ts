import {retailerCards} from '../ids';
import {init, update} from './update';

export const moduleDefinition = retailerCards.define({init, update});
