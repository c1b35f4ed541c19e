import {adsRoot} from './ids';
import {init, update} from './update';

export const moduleDefinition = adsRoot.define({init, update});
