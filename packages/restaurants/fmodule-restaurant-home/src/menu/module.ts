import {restaurantHome} from '../ids';
import {init, onDispose} from './start';
import {update} from './update';

export const moduleDefinition = restaurantHome.define({init, update, onDispose});
