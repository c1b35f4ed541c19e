import {taxons} from './ids';
import {init, update} from './update';

export const moduleDefinition = taxons.define({init, update});
