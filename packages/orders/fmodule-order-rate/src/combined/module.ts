import {combinedOrderRate} from '../ids';
import {init, update} from './update';

export const moduleDefinition = combinedOrderRate.define({init, update});
