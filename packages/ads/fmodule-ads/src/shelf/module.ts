import {adsShelf} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = adsShelf.define({init, update, onDispose});
