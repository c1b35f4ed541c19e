import {taxonScreen} from '../ids';
import {init, onDispose, update} from './update';

export const taxonModuleDefinition = taxonScreen.define({init, update, onDispose});
