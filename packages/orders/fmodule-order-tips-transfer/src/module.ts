import {tipsTransfer} from './ids';
import {init, update} from './update';

export const moduleDefinition = tipsTransfer.define({init, update});
