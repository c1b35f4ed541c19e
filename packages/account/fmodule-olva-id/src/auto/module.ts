import {linkSignIn} from './messages';
import {init, onDispose, update} from './update';

export const moduleDefinition = linkSignIn.define({init, update, onDispose});
