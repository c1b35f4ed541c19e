import {balanceModal} from './ids';
import {init, update} from './update';

export const moduleDefinition = balanceModal.define({init, update});
