import {stores} from './ids';
import {init, update} from './update';

export const moduleDefinition = stores.define({init, update});
