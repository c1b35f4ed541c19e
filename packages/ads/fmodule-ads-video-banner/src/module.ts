import './handlers';
import {videoBanner} from './ids';
import {init, update} from './update';

export const moduleDefinition = videoBanner.define({init, update});
