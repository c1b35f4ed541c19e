import '../nodes/handlers';
import './handlers';
import {cartTab} from '../ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = cartTab.define({init, update, onDispose});
