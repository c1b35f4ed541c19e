import {bankSignIn} from './messages';
import {init, onDispose, update} from './update';

export const moduleDefinition = bankSignIn.define({init, update, onDispose});
