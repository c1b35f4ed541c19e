import {storyMarks} from '../ids';
import {init, update} from './update';

export const moduleDefinition = storyMarks.define({init, update});
