import {goalsPage} from './ids';
import {init, update} from './update';

export const moduleDefinition = goalsPage.define({init, update});
