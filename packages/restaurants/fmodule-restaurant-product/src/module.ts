import './handlers';
import {restaurantProduct} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = restaurantProduct.define({init, update, onDispose});
