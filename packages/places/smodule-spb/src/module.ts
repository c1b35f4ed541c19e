import {spb} from './api';
import {init, update} from './update';

export const moduleDefinition = spb.define({init, update});
