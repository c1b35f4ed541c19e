import {catalog} from '../ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = catalog.define({init, update, onDispose});
