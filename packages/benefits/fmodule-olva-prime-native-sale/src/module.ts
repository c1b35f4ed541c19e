import {nativeSale} from './messages';
import {init, update} from './update';

export const moduleDefinition = nativeSale.define({init, update});
