import './handlers';
import {cartBottomSheet} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = cartBottomSheet.define({init, update, onDispose});
