import {hub} from '../ids';
import {init, update} from './update';

export const moduleDefinition = hub.define({init, update});
