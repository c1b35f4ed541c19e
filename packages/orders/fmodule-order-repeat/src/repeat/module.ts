import {orderRepeat} from '../ids';
import {init, update} from './update';

export const moduleDefinition = orderRepeat.define({init, update});
