import {lottery} from './ids';
import {init, update} from './update';

export const moduleDefinition = lottery.define({init, update});
