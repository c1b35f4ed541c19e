import {restaurantPaused} from './ids';
import {publicSelector} from './state';
import {init, update} from './update';

export const moduleDefinition = restaurantPaused.define({init, update, selector: publicSelector});
