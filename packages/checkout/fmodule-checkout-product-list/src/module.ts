import {productList} from './ids';
import {initHandler, onDispose, updateHandler} from './update';

export const moduleDefinition = productList.define({init: initHandler, update: updateHandler, onDispose});
