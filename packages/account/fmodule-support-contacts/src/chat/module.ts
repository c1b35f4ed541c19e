import {chat} from '../ids';
import {init, update} from './update';

export const moduleDefinition = chat.define({init, update});
