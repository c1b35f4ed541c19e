import {goals} from '../ids';
import {init, update} from './update';

export const moduleDefinition = goals.define({init, update});
