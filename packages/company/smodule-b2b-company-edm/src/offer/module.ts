import {edmOffer} from './ids';
import {init, update} from './update';

export const moduleDefinition = edmOffer.define({init, update});
