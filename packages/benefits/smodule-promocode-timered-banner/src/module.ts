import {timeredBanner} from './ids';
import {init, update} from './update';

export const moduleDefinition = timeredBanner.define({init, update});
