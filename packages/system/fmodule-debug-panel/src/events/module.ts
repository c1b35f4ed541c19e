import {eventTracking} from './ids';
import {init, update} from './update';

export const moduleDefinition = eventTracking.define({init, update});
