import {pharmaciesShelves} from './ids';
import {init, update} from './update';

export const moduleDefinition = pharmaciesShelves.define({init, update});
