import {collection} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = collection.define({init, update, onDispose});
