import {appToken} from './messages';
import {init, update} from './update';

export const moduleDefinition = appToken.define({init, update});
