import {multiretailerCatalog} from '../ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = multiretailerCatalog.define({init, update, onDispose});
