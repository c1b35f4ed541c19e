import {saleBanner} from './ids';
import {init, update} from './update';

export const moduleDefinition = saleBanner.define({init, update});
