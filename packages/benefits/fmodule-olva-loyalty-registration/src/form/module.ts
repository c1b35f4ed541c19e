import {registrationForm} from '../ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = registrationForm.define({init, update, onDispose});
