import {productsListSort} from './ids';
import {init, update} from './update';

export const moduleDefinition = productsListSort.define({init, update});
