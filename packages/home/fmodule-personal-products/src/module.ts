import './handlers';
import {personalProducts} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = personalProducts.define({init, update, onDispose});
