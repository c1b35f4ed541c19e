import {extraBonuses} from './ids';
import {init, update} from './update';

export const moduleDefinition = extraBonuses.define({init, update});
