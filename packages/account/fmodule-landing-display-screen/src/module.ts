import {landing} from './ids';
import {init, update} from './update';

export const moduleDefinition = landing.define({init, update});
