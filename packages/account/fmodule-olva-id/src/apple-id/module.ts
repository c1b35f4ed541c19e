import {appleSignIn} from './messages';
import {init, onDispose, update} from './update';

export const moduleDefinition = appleSignIn.define({init, update, onDispose});
