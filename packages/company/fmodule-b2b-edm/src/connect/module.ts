import {edmConnect} from './ids';
import {initialPair, update} from './update';

export const moduleDefinition = edmConnect.define({init: initialPair, update});
