import {newbiesPersonalization} from './ids';
import {init, update} from './update';

export const moduleDefinition = newbiesPersonalization.define({init, update});
