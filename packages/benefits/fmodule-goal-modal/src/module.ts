import {goalModal} from './ids';
import {init, update} from './update';

export const moduleDefinition = goalModal.define({init, update});
