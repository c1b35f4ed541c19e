import {promocodes} from '../ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = promocodes.define({init, update, onDispose});
