import {userFeedback} from './ids';
import {init, update} from './update';

export const moduleDefinition = userFeedback.define({init, update});
