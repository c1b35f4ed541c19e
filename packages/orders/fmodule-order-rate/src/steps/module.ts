import {orderRate} from '../ids';
import {init, update} from './update';

export const moduleDefinition = orderRate.define({init, update});
