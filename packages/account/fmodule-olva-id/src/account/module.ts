import {personalAccount} from './messages';
import {init, update} from './update';

export const moduleDefinition = personalAccount.define({init, update});
