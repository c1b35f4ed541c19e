import {productCentricSearch} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = productCentricSearch.define({init, update, onDispose});
