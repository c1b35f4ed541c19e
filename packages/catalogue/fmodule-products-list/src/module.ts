import './handlers';
import {productsList} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = productsList.define({init, update, onDispose});
