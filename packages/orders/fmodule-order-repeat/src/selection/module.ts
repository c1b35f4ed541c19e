import './handlers';
import {OrderSelectableRepeat} from '../ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = OrderSelectableRepeat.define({init, update, onDispose});
