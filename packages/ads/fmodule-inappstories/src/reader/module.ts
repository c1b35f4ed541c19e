import {storyReader} from '../ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = storyReader.define({init, update, onDispose});
