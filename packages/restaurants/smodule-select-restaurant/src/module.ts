import {selectRestaurant} from './ids';
import {init, update} from './update';

export const moduleDefinition = selectRestaurant.define({init, update});
